/**
 * Sample data with a group's ID alone, nested under its profile.
 */
export default { group_profile: { group_id: '8404' } }
