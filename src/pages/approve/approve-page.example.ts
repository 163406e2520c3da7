/**
 * A fixed example approval: its id together with its kind.
 */
export default { id: 8015, approve_type: 'normal_approve_claim' }
