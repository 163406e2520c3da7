/*
 * Supplies sample parameters with editing enabled and one member already chosen.
 */
import selectedMemberList from './selected-member-list.example'

export default { enableEdit: true, selectedMemberList }
