import { createHash } from 'node:crypto'
import { readdirSync, readFileSync, writeFileSync } from 'node:fs'
import { join, relative, sep } from 'node:path'
import type { Plugin } from 'vite'

const name = 'service-worker.js'

/** A browser that has run the built app under the dev server's address would go on showing it. */
const farewell = `
addEventListener('install', () => skipWaiting())
addEventListener('activate', async () => {
  for (const name of await caches.keys()) await caches.delete(name)
  await registration.unregister()
  for (const client of await clients.matchAll()) client.navigate(client.url)
})`

/** Gives the app's service worker the names of all built files. */
export function serviceWorker(): Plugin {
  return {
    name: 'service-worker',
    writeBundle({ dir }) {
      const paths = readdirSync(dir!, { recursive: true, withFileTypes: true })
        .filter((entry) => entry.isFile())
        .map((entry) => relative(dir!, join(entry.parentPath, entry.name)))
        .sort()
        // So the few pictures that all pages share come before the code of the many pages.
        .reverse()
      const hash = createHash('md5')
      for (const path of paths) hash.update(path).update(readFileSync(join(dir!, path)))
      const files = paths.map((path) => `/${path.replaceAll(sep, '/')}`.replace('/index.html', '/'))
      const page = readFileSync(join(dir!, 'index.html'), 'utf8')
      const values = {
        version: hash.digest('hex').slice(0, 8),
        start: files.filter((path) => path === '/' || page.includes(`"${path}"`)),
        files,
      }
      const constants = Object.entries(values).map(
        ([key, value]) => `const ${key} = ${JSON.stringify(value)}`,
      )
      const source = readFileSync(`src/${name}`, 'utf8')
      writeFileSync(join(dir!, name), [...constants, source].join('\n'))
    },
    configureServer({ middlewares }) {
      middlewares.use(`/${name}`, (_, response) => {
        response.setHeader('content-type', 'text/javascript')
        response.end(farewell)
      })
    },
  }
}
