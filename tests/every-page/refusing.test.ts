/*
 * Runs the walk through the built pages in refusing mode.
 */
import { testWithServer } from './disturbed-server'

testWithServer('refusing')
