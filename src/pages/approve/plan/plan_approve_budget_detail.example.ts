/**
 * Example budget of two subjects; the second has no desc.
 */
export default {
  data: {
    budget_list: [
      { category_name: '市场费用', subject_name: '讲座场地', amount: 6000, desc: '每季度一场，共两场' },
      { category_name: '市场费用', subject_name: '资料印制', amount: 1234.5 },
    ],
  },
}
