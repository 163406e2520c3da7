/**
 * Supplies a sample category id for choosing among its causes.
 */
export default { categoryId: 1 }
