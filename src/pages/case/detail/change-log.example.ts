/**
 * A plain sample object with one id and the type base.
 */
export default { id: 5001, type: 'base' }
