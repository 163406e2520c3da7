/**
 * Exports one sample id, given as a number.
 */
export default { id: 8601 }
