/**
 * Supplies the id of another handover as a sample value.
 */
export default { id: 9702 }
