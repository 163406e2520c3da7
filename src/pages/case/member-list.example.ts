/**
 * Plain sample object: an id and a button option for edit_member.
 */
export default { id: 5001, button_option: { edit_member: true } }
