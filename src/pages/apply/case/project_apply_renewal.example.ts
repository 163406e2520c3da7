/**
 * Sets both ids; given an `approveId`, `startRenewal` reads the application.
 */
export default { projectId: 5006, approveId: 8952 }
