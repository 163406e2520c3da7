/**
 * Exports a sample object that holds just the `id` 6009.
 */
export default { id: 6009 }
