/**
 * Exports one object with a fixed numeric id, 5065.
 */
export default { id: 5065 }
