/**
 * Exports a sample object that holds just the `id` 3014.
 */
export default { id: 3014 }
