import { installPackages, runNode, settings } from './setup.mjs'

installPackages()
const watch = ['node_modules/tsx/dist/cli.mjs', 'watch', '--clear-screen=false']
const watched = ['--include=server/**/*', '--include=.env*']
runNode([...watch, ...watched, ...settings, 'server/main.ts', '--dev'])
