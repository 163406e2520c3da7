/**
 * Supplies sample parameters with a numeric id and `isSelf` as a string.
 */
export default { id: 9813, isSelf: 'true' }
