/**
 * Supplies the id of one handover as a sample value.
 */
export default { id: 9701 }
