/**
 * The parameters with which the test of this page opens it too.
 */
export default { taskId: 84001, type: 201 }
