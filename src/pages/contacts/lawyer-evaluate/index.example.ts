/**
 * Supplies sample parameters that name one lawyer by numeric id.
 */
export default { lawyerId: 1001 }
