import { browserPath } from './browser.mjs'
import { build, installPackages, tool } from './setup.mjs'

installPackages()
process.env.CHROMIUM = browserPath()

build()
console.log('Checking types and style …')
tool('vue-tsc')
tool('eslint', '.', '--max-warnings=0')
tool('prettier', '--check', '--log-level=warn', '.')
tool('vitest', 'run')
