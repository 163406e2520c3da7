/**
 * Supplies sample parameters for a search among the user's own articles.
 */
export default { identity: 'self', contentType: 'article' }
