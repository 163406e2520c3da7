/*
 * Runs the walk through the built pages in nonsense mode.
 */
import { testWithServer } from './disturbed-server'

testWithServer('nonsense')
