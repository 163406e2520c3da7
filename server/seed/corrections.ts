/*
 * Starts the firm with an empty list of corrections.
 */
import type { Seed } from '../firm.ts'

const seed: Seed = { corrections: () => [] }
export default seed
