/**
 * Example parameters with an approveId only; no projectId is given.
 */
export default { approveId: 8958 }
