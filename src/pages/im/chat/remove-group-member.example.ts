/**
 * Two sample members with different roles; uid and user_id agree in each row.
 */
export default [
  { uid: 1001, user_id: 1001, nickname: '沈亦舟', role: 1 },
  { uid: 1009, user_id: 1009, nickname: '宋知夏', role: 0 },
]
