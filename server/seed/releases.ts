/*
 * Starts without releases, giving a new empty list on each call.
 */
import type { Seed } from '../firm.ts'

const seed: Seed = { releases: () => [] }
export default seed
