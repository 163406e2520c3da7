import { createHash } from 'node:crypto'
import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import type { Plugin } from 'vite'
import { glyphs } from '../src/zu/f-icon/glyphs.ts'

function sprite() {
  const set = createRequire(import.meta.url).resolve('@iconify-json/ri/icons.json')
  const { icons } = JSON.parse(readFileSync(set, 'utf8')) as { icons: Record<string, { body: string }> }
  const symbols = Object.entries<string>(glyphs).map(([name, drawing]) => {
    const body = drawing.startsWith('<') ? drawing : icons[drawing]?.body
    if (!body) throw new Error(`No drawing "${drawing}" for the glyph "${name}"`)
    return `<symbol id="${name}" viewBox="0 0 24 24">${body}</symbol>`
  })
  return `<svg xmlns="http://www.w3.org/2000/svg">${symbols.join('')}</svg>`
}

/**
 * Draws every glyph of the table into one picture, whose address is `import.meta.env.GLYPHS`. In a build it changes
 * with the picture: every page that opens reads the glyphs anew, which must not take a call to the server.
 */
export function glyphSprite(): Plugin {
  let source: string
  let address = '/static/glyphs.svg'
  return {
    name: 'glyph-sprite',
    config(_, { command }) {
      if (command === 'build') {
        source = sprite()
        address = `/assets/glyphs-${createHash('md5').update(source).digest('hex').slice(0, 8)}.svg`
      }
      return { define: { 'import.meta.env.GLYPHS': JSON.stringify(address) } }
    },
    generateBundle() {
      this.emitFile({ type: 'asset', fileName: address.slice(1), source })
    },
    configureServer(server) {
      server.middlewares.use(address, (_, response) => {
        response.setHeader('content-type', 'image/svg+xml')
        response.end(sprite())
      })
    },
  }
}
