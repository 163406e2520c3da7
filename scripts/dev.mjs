import { installPackages, runNode, settings } from './setup.mjs'

installPackages()
const watch = ['node_modules/tsx/dist/cli.mjs', 'watch', '--clear-screen=false', '--include=server/**/*']
runNode([...watch, ...settings, 'server/main.ts', '--dev'])
