/**
 * A fixed example approval, with its kind under `approve_type`.
 */
export default { id: 8001, approve_type: 'doc_approve_stamp' }
