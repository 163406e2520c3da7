import { spawn, spawnSync } from 'node:child_process'
import { once } from 'node:events'
import { existsSync, statSync } from 'node:fs'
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

const serverCommand = ['--import=tsx', 'server/main.ts']

/** Ends here when the server could not start, before a build takes the files of one that runs. */
export const tryServer = () => run(process.execPath, [...serverCommand, '--try'])

/**
 * Runs Node, at most as long as this process.
 * @param {string[]} args
 * @param {import('node:child_process').SpawnOptions} options
 */
export function runNode(args, options = {}) {
  const child = spawn(process.execPath, args, { stdio: 'inherit', ...options })
  process.on('exit', () => child.kill())
  process.on('SIGTERM', () => process.exit())
  // npm hands a signal on to its shell alone, which leaves this process behind.
  const parent = process.ppid
  if (process.env.npm_lifecycle_event)
    setInterval(() => process.ppid === parent || process.exit(), 1000).unref()
  return child
}

/** Runs the local edition with the built app. */
export const startServer = (options) => runNode(serverCommand, options)

/** A silent server of its own on a free port. */
export async function startBuiltApp() {
  const env = { ...process.env, PORT: '0' }
  const server = startServer({ stdio: ['ignore', 'pipe', 'ignore'], env })
  const ended = once(server, 'exit').then(() => [''])
  const [greeting] = await Promise.race([once(server.stdout, 'data'), ended])
  const address = /http:\S+/.exec(greeting)?.[0]
  if (!address) throw new Error('The local edition did not start')
  return { address, stop: () => void server.kill() }
}
