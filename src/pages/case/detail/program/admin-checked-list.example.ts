/**
 * Holds example parameters: a case's id and a checked admin's id.
 */
export default { projectId: 5001, checkedAdminId: 1009 }
