/**
 * Supplies sample parameters with one id, given as a number.
 */
export default { id: 100919 }
