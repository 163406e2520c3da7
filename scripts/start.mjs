import { build, installPackages, startServer } from './setup.mjs'

installPackages()
build()
startServer().on('exit', (code) => (process.exitCode = code))
