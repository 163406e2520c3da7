/**
 * Exports one sample pair of ids, `projectId` and `approveId`.
 */
export default { projectId: 9502, approveId: 8901 }
