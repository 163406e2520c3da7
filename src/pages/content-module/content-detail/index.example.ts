/**
 * Supplies sample parameters for an article, with `isSelf` as a string.
 */
export default { id: 9804, type: 'article', isSelf: 'false' }
