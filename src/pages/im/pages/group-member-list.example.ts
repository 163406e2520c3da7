/**
 * Exports one sample parameter, a group id held as text.
 */
export default { group_id: '8404' }
