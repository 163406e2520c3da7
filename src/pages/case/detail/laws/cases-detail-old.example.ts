/**
 * A plain sample object that holds one case id.
 */
export default { case_id: 72001 }
