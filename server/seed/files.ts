/*
 * Starts the firm with no files, contents or upload policies.
 */
import type { Seed } from '../firm.ts'

const seed: Seed = { files: () => [], contents: () => new Map(), uploadPolicies: () => [] }
export default seed
