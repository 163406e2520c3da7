/**
 * Fixed example ids of a project and of an approval.
 */
export default { projectId: 5041, approveId: 8953 }
