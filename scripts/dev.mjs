/*
 * Installs the packages, then runs the server in development mode under a watcher.
 */
import { installPackages, runNode } from './setup.mjs'

installPackages()
const watch = ['node_modules/tsx/dist/cli.mjs', 'watch', '--clear-screen=false', '--include=server/**/*']
runNode([...watch, 'server/main.ts', '--dev'])
