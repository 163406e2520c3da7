/**
 * Exports nothing but a branch id, 100, as sample input.
 */
export default { branchId: 100 }
