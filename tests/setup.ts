/*
 * Stores the path that browserPath returns in the CHROMIUM environment variable.
 */
import { browserPath } from '../scripts/browser.mjs'

export default function setup() {
  process.env.CHROMIUM = browserPath()
}
