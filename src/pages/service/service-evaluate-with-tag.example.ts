/**
 * Exports one object with a fixed numeric id, 8301.
 */
export default { id: 8301 }
