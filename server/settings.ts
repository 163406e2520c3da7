import { existsSync, readFileSync } from 'node:fs'
import { parseEnv } from 'node:util'

/** What the command line has set goes before the files. */
const given = { ...process.env }

/** Takes the settings as they stand now; later files override earlier ones. Vite prefers what it finds here. */
export function readSettings() {
  for (const file of ['.env', '.env.local'].filter(existsSync))
    Object.assign(process.env, parseEnv(readFileSync(file, 'utf8')))
  Object.assign(process.env, given)
}

// Other modules ask for them as they load.
readSettings()
