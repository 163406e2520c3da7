/**
 * A fixed example approval with its kind and the kind's text.
 */
export default { id: 8001, approveType: 'doc_approve_stamp', approveTypeText: '用印申请' }
