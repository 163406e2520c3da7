/*
 * Runs the walk through the built pages in dropped mode.
 */
import { testWithServer } from './disturbed-server'

testWithServer('dropped')
