/**
 * Exports sample bid details as plain values: amounts are strings, times go down to the minute,
 * and the contract period is a pair of dates.
 */
export default {
  data: {
    client_name: '杭州云畈街道办事处',
    agent_name: '浙江云畈招标代理有限公司',
    agent_contacter: '赵予宁',
    agent_tel: '0571-55509260',
    name: '街道办事处常年法律顾问服务采购',
    purchase_type_text: '公开招标',
    bid_type: 1,
    bid_type_text: '法律服务采购',
    amount: '90000',
    subject_amount: '2000',
    report_end_time: '2027-01-13 09:00',
    report_time: '2027-01-13 10:00',
    start_end_time: ['2027-02-01', '2028-01-31'],
    digest: 'ggzy.example.com/notice/20270118',
  },
}
