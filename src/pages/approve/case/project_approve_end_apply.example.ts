/**
 * Gives the same number under both names, `approveId` and `id`.
 */
export default { approveId: 8951, id: 8951 }
