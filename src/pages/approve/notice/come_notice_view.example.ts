/**
 * Example parameters for a view that needs only an id.
 */
export default { id: 9604 }
