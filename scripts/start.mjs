/*
 * Installs, builds and serves the app, and passes on the server's exit code.
 */
import { build, installPackages, startServer, tryServer } from './setup.mjs'

installPackages()
tryServer()
build()
startServer().on('exit', (code) => (process.exitCode = code))
