/**
 * Sample data of one expense claim of 1666.5 that awaits payment, with its page type.
 */
export default {
  pageType: 'reimburse',
  pageData: {
    id: 8044,
    type: 2,
    type_text: '报销',
    admin_name: '宋知夏',
    amount: 1666.5,
    status_text: '待支付',
    create_time: '2026-12-14 14:37',
    title: '湖州调查取证差旅费',
    approve_type: 'normal_approve_reimburse',
  },
}
