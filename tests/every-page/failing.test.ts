/*
 * Runs the walk through the built pages in failing mode.
 */
import { testWithServer } from './disturbed-server'

testWithServer('failing')
