/**
 * Sample in which the dialog and its entrance share one number.
 */
export default { id: 8201, entrance_id: 8201 }
