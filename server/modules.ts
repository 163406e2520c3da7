import { readdirSync } from 'node:fs'
import { basename, join } from 'node:path'
import { pathToFileURL } from 'node:url'

/** The modules of one of the server's folders by file name, so that a new file needs no entry elsewhere. */
export async function modulesIn<Module>(folder: string): Promise<Record<string, Module>> {
  const path = join(import.meta.dirname, folder)
  const files = readdirSync(path).filter((name) => /(?<!\.test)\.ts$/.test(name))
  const modules = files.map(async (name) => [
    basename(name, '.ts'),
    await import(pathToFileURL(join(path, name)).href),
  ])
  return Object.fromEntries(await Promise.all(modules))
}
