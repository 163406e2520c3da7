import { existsSync } from 'node:fs'
import { resolve } from 'node:path'
import type { Plugin } from 'vite'
import { entryPath, routes } from '../src/routes.ts'

const id = 'virtual:built-pages'
const moreId = 'virtual:more-built-pages'

/** The map of all pages would weigh on the first load, so only what opens at the start stands in it. */
const first: string[] = [entryPath, '/pages/login/login']

const source = resolve('src')
const fileOf = (path: string) => `${source}${path}.vue`
const isBuilt = (path: string) => existsSync(fileOf(path))

const pageMap = (paths: string[]) =>
  `{ ${paths.map((path) => `'${path}': () => import('${fileOf(path)}')`).join(',\n')} }`

/** Gives the app a lazy import for each route whose page file exists at the route's own path. */
export function builtPages(): Plugin {
  const modules: Record<string, () => string> = {
    [id]: () => `
      const first = ${pageMap(first.filter(isBuilt))}
      export const loadPageMap = () => import('${moreId}')
      export const loadPage = async (path) => (first[path] ?? (await loadPageMap()).more[path])?.()`,
    [moreId]: () => {
      const more = routes.map(({ path }) => path).filter((path) => !first.includes(path) && isBuilt(path))
      return `export const more = ${pageMap(more)}`
    },
  }
  return {
    name: 'built-pages',
    resolveId: (name) => (name in modules ? `\0${name}` : undefined),
    load: (name) => modules[name.slice(1)]?.(),
    configureServer({ watcher, moduleGraph, ws }) {
      const reload = (file: string) => {
        if (!routes.some(({ path }) => file === fileOf(path))) return
        for (const name of Object.keys(modules)) {
          const module = moduleGraph.getModuleById(`\0${name}`)
          if (module) moduleGraph.invalidateModule(module)
        }
        ws.send({ type: 'full-reload' })
      }
      watcher.on('add', reload).on('unlink', reload)
    },
  }
}
