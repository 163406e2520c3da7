/**
 * Exports sample cooperation details, with the amount and dates as strings.
 */
export default {
  detail: {
    client_name: '杭州青檐建材有限公司',
    name: '供应链合规共建',
    bid_type_text: '业务合作',
    amount: '12000',
    start_time: '2027-01-01',
    renewal_time: '2027-12-31',
    digest: '为供应商提供合同审查与合规培训',
    admin_name: '沈亦舟',
  },
}
