/**
 * Sample data of one tender notice, with its place, budget and buyer.
 */
export default {
  url_id: 'ZB74001',
  title: '街道办事处常年法律顾问服务采购招标公告',
  type: '招标公告',
  sub_type: '招标',
  province: '浙江省',
  city: '杭州市',
  bidding_budget: '9万元',
  project_name: '街道办事处常年法律顾问服务采购',
  tender: [{ subject_name: '街道办事处' }],
  html_url: 'https://zb.example.com/notice/74001',
}
