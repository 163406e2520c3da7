/*
 * Builds the app, then runs the tests while type, lint and style checks go on beside them. What
 * the checks find is held back until the tests have ended, so the two outputs don't mix.
 */
import { execFile } from 'node:child_process'
import { resolve } from 'node:path'
import { browserPath } from './browser.mjs'
import { build, installPackages, runNode } from './setup.mjs'

installPackages()
// The path isn't used here; the call makes sure a browser exists before time goes into the build.
browserPath()
build()

/** What a check beside the tests finds fault with. */
const faultsOf = ([name, ...args]) =>
  new Promise((done) => {
    const options = { shell: process.platform === 'win32', maxBuffer: Infinity }
    // Resolves on failure too, so Promise.all gathers the faults of all checks.
    execFile(resolve('node_modules/.bin', name), args, options, (error, stdout, stderr) =>
      done(error ? `${name}:\n${stdout || stderr || error.message}\n` : ''),
    )
  })

const checks = [
  ['vue-tsc'],
  ['eslint', '.', '--max-warnings=0', '--cache', '--cache-location=node_modules/.cache/eslint/'],
  ['prettier', '.', '--check', '--log-level=warn', '--cache'],
].map(faultsOf)

runNode(['node_modules/vitest/vitest.mjs', 'run']).on('exit', async (code) => {
  const faults = (await Promise.all(checks)).join('')
  console.log(faults || 'Types, lint and style are in order.')
  process.exitCode = code || Number(faults !== '')
})
