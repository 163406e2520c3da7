/**
 * Supplies a single recipient with a masked number and no amount.
 */
export default { recipients: [{ id: 1009, name: '宋知夏', mobile: '138****0009' }] }
