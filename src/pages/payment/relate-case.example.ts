/**
 * Supplies an example `id` of 61012 as the default export.
 */
export default { id: 61012 }
