/**
 * A plain sample object that holds one project id.
 */
export default { projectId: 5002 }
