/**
 * Example subjects for the budget form, the second still without an amount.
 */
export default {
  budget_category_subject_list: [
    { id: 1, category_name: '市场费用', subject_name: '讲座场地', desc: '附场地报价', amount: 6000 },
    { id: 2, category_name: '市场费用', subject_name: '资料印制', desc: '' },
  ],
}
