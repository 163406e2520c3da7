/**
 * Example parameters that give the project and the approval separate ids.
 */
export default { projectId: 9807, approveId: 8956 }
