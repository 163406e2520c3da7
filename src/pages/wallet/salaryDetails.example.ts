/**
 * Supplies one payroll row whose figures agree: the six wage parts make 9400, 1034 + 282 gives
 * 1316, and 9400 - 1316 leaves 8084.
 */
const salary = {
  id: 30_001,
  department_id: 102,
  nickname: '宋知夏',
  staff_number: 'QL1009',
  source_date: '2026-12',
  basic_wage: 4000,
  post_wage: 3000,
  merit_wage: 1400,
  seniority_wage: 500,
  subsidy_wage: 300,
  other_cost: 200,
  gross_wage: 9400,
  person_social_security: 1034,
  real_company_social_security: 2538,
  tax: 282,
  cost_total: 1316,
  real_wage_cost_pay: 8084,
}

export default {
  index: 0,
  table: { rows: [salary], button_option: { edit: true, confirm: true, cancel: false } },
}
