/**
 * A sample fee of 260000 in two instalments, 156000 and 104000, which add up to it.
 */
export default {
  caseDetailData: {
    charge_type_text: '固定收费',
    pay_type: 2,
    pay_type_text: '分期付款',
    amount: 260000,
    receive_list: [{ amount: 156000 }, { amount: 104000 }],
    pay_mode_type_text: '银行转账',
    pay_mode_text: '城东支行（尾号3106）',
  },
}
