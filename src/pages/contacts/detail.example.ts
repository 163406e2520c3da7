/**
 * Supplies sample parameters holding a single numeric id.
 */
export default { id: 1027 }
