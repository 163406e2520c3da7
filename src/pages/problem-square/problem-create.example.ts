/**
 * Exports a sample object that holds just the `id` 9001.
 */
export default { id: 9001 }
