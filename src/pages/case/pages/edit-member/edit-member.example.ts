/**
 * Sample page parameters: the case whose team is edited.
 */
export default { projectId: 5001 }
