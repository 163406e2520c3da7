/**
 * Example parameters for a page that takes both projectId and approveId.
 */
export default { projectId: 9805, approveId: 8954 }
