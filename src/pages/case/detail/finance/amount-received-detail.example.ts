/**
 * A plain sample object with an id and the amount type total.
 */
export default { id: 5002, amount_type: 'total' }
