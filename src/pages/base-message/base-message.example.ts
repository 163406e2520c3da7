/**
 * Example parameters that name a message, a user and a law firm by id.
 */
export default { id: 8201, user_id: 3036, lawfirm_id: 1 }
