import type { AllotItem } from '../../src/api/cases.ts'
import { PROJECT_ROLE_TYPE_ENUM } from '../../src/utils/case-enums.ts'
import { listOf, paged, rowOf, searched, type Calls } from '../area.ts'
import { hasRole, optionName } from '../cases.ts'
import type { Firm } from '../firm.ts'
import type { Case } from '../seed/cases.ts'
import type { Person } from '../seed/people.ts'
import type { ReceivedPayment } from '../seed/received-payments.ts'

const [open, toConfirm, allotted] = [1, 2, 3]

/** The lead lawyer shares a fee out; what is shared can be read by the whole team. */
function allotItem(firm: Firm, me: Person, each: Case, payment: ReceivedPayment): AllotItem {
  const { id, payer, amount, time, status } = payment
  const leads = hasRole(each, me, PROJECT_ROLE_TYPE_ENUM.LeadLawyer)
  return {
    id,
    project_id: each.id,
    name: each.name,
    number: each.number,
    category_name: optionName(firm, 'case_type', each.category_id),
    pay_name: payer,
    receipt_amount: amount,
    receipt_time_text: time,
    status,
    status_text: optionName(firm, 'allot_status', status),
    button_option: {
      allot: leads && status === open,
      allot_again: leads && status === toConfirm,
      detail: status === allotted || status === toConfirm,
    },
  }
}

export const calls: Calls = {
  '/api/cases/project_allot/get_list'(body, { firm, me }) {
    const [statuses, categories] = [body.status, body.category_id].map((codes) => listOf(codes).map(Number))
    const [from, to] = listOf(body.start_end_time).map(String)
    const own = firm.cases
      .filter((each) => hasRole(each, me))
      .filter(({ category_id }) => !categories.length || categories.includes(category_id))
    const found = searched(own, body.search, ({ name, number, team }) => [
      name,
      number,
      rowOf(firm.people, team[0].admin_id).name,
    ])
    const cases = new Map(found.map((each) => [each.id, each]))
    const payments = firm.receivedPayments
      .filter(({ project_id }) => cases.has(project_id))
      .filter(({ status }) => !statuses.length || statuses.includes(status))
      .filter(({ time }) => !from || (time >= from && time <= to))
      .sort((one, other) => other.time.localeCompare(one.time))
    return paged(payments, body, (payment) => allotItem(firm, me, cases.get(payment.project_id)!, payment))
  },
}
