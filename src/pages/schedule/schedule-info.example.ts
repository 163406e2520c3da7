/**
 * Exports one object with a fixed numeric id, 6008.
 */
export default { id: 6008 }
