/**
 * Supplies sample values: a project id and the present executor.
 */
export default { project_id: 5001, executor_info: { id: 1009 } }
