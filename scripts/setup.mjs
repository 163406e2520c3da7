import { spawn, spawnSync } from 'node:child_process'
import { existsSync, statSync } from 'node:fs'
import { createServer } from 'node:net'
import { dirname, resolve } from 'node:path'
import { fileURLToPath } from 'node:url'

export const root = resolve(dirname(fileURLToPath(import.meta.url)), '..')
process.chdir(root)

const oldestNode = '20.19'
if (process.versions.node.localeCompare(oldestNode, 'en', { numeric: true }) < 0) {
  console.error(`Please install Node ${oldestNode} or newer; this is ${process.versions.node}.`)
  process.exit(1)
}

const age = (file) => (existsSync(file) ? statSync(file).mtimeMs : 0)

/** Installs the packages when the lock file is newer than what stands in node_modules. */
export function installPackages() {
  if (age('node_modules/.package-lock.json') >= age('package-lock.json')) return
  console.log('Installing packages …')
  run('npm', ['ci', '--no-audit', '--no-fund', '--loglevel=error'])
}

/** Runs a command to its end; a failure ends this one too. */
function run(command, args) {
  const { status, error } = spawnSync(command, args, {
    stdio: 'inherit',
    shell: process.platform === 'win32',
  })
  if (error) console.error(error.message)
  if (status !== 0) process.exit(status ?? 1)
}

export const tool = (name, ...args) => run(resolve('node_modules/.bin', name), args)

export function build() {
  console.log('Building …')
  tool('vite', 'build', '--logLevel', 'warn')
}

/** As in the app, later files override earlier ones. */
export const settings = ['.env', '.env.local'].filter(existsSync).map((file) => `--env-file=${file}`)

/**
 * Runs Node, at most as long as this process.
 * @param {string[]} args
 * @param {import('node:child_process').SpawnOptions} options
 */
export function runNode(args, options = {}) {
  const child = spawn(process.execPath, args, { stdio: 'inherit', ...options })
  process.on('exit', () => child.kill())
  process.on('SIGTERM', () => process.exit())
  return child
}

/** Runs the local edition with the built app. */
export const startServer = (options) => runNode(['--import=tsx', ...settings, 'server/main.ts'], options)

/** @returns {Promise<number>} */
const freePort = () =>
  new Promise((resolve) => {
    const probe = createServer().listen(0, () => {
      const { port } = probe.address()
      probe.close(() => resolve(port))
    })
  })

/** A silent server of its own on a free port, which answers by the time this does. */
export async function startBuiltApp() {
  const port = await freePort()
  const server = startServer({ stdio: 'ignore', env: { ...process.env, PORT: String(port) } })
  const address = `http://localhost:${port}`
  for (let attempt = 0; attempt < 600; attempt++) {
    if (await fetch(address).catch(() => undefined)) return { address, stop: () => void server.kill() }
    await new Promise((resolve) => setTimeout(resolve, 100))
  }
  throw new Error('The local edition did not start')
}
