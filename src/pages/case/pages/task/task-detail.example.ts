/**
 * Supplies the id of one task as a sample value.
 */
export default { id: 5305 }
