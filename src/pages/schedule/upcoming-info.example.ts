/**
 * Exports one object with a fixed numeric id, 6301.
 */
export default { id: 6301 }
