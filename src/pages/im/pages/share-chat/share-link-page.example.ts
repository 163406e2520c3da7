/**
 * Exports sample parameters: a group id as text and a user's name.
 */
export default { group_id: '8401', user: '贺云庭' }
