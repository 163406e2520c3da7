/**
 * An example id, opened with the type `at_detail`.
 */
export default { id: 36001, type: 'at_detail' }
