/**
 * Exports sample parameters: a group id as text and a group name.
 */
export default { group_id: '8401', name: '民商事诉讼部' }
