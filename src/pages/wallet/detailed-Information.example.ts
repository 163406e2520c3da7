/**
 * Exports fixed sample values of one movement of money.
 */
export default {
  type: 2,
  total_money: 1500,
  isMultipleTransfer: true,
  isTransfer: 1,
  after_money: 158_300.5,
  apply_time: '2026-12-21 10:20',
  received_date: '2026-12-21 10:20',
}
