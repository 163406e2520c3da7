/**
 * Supplies sample values: one project id and one client id.
 */
export default { project_id: 5001, client_ids: [3001] }
