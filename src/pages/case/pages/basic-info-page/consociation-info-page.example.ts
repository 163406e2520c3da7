/**
 * Sample case data for a page to show: a client, a term, an amount held as a string and a numeric
 * gender.
 */
export default {
  data: {
    client_name: '杭州青檐建材有限公司',
    bid_type_text: '业务合作',
    name: '供应链合规共建',
    digest: '为供应商提供合同审查与合规培训',
    start_time: '2027-01-01',
    end_time: '2027-12-31',
    amount: '12000.5',
    admin_name: '沈亦舟',
    gender: 2,
  },
}
