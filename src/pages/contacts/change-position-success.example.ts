/**
 * Sample parameters: the id of the office in change-phone.example.ts, and a title.
 */
export default { id: 100919, title: '改电话' }
