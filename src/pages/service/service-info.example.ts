/**
 * Exports one object with a fixed numeric id, 8101.
 */
export default { id: 8101 }
