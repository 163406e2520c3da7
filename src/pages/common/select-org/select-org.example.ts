/**
 * Supplies the mode in which both departments and members can be picked.
 */
export default { mode: 'departmentAndMember' }
