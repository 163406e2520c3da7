/**
 * Supplies sample parameters with an id and the status 'del'.
 */
export default { id: 9813, status: 'del' }
