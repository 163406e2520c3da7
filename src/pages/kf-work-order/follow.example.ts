/**
 * Exports one sample id, a number and not text.
 */
export default { id: 8605 }
