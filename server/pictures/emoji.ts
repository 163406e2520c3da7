import { createRequire } from 'node:module'

const require = createRequire(import.meta.url)

/** The drawing of a file such as "Grinning face.png". */
export function drawEmoji(file: string): string | undefined {
  // Some nine megabytes, read when the first picture is asked for.
  const { icons } = require('@iconify-json/fluent-emoji-flat/icons.json') as {
    icons: Record<string, { body: string } | undefined>
  }
  const name = file
    .replace(/\.png$/, '')
    .toLowerCase()
    .replaceAll(/\W+/g, '-')
  const body = icons[name]?.body
  return (
    body && `<svg xmlns="http://www.w3.org/2000/svg" width="96" height="96" viewBox="0 0 32 32">${body}</svg>`
  )
}
