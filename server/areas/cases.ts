import type { AllotItem, AllotmentData, BatchAllotData } from '../../src/api/cases.ts'
import { sum } from '../../src/utils/money.ts'
import {
  allot,
  allotData,
  allotDetail,
  canAllot,
  checkedShares,
  departmentsFor,
  paymentToAllot,
  settle,
} from '../rules/allotments.ts'
import { refuse } from '../answer.ts'
import { listOf, numbersOf, ownRows, paged, records, rowOf, searched, type Calls } from '../area.ts'
import { hasRole, optionName } from '../rules/cases.ts'
import { accountOf, checkTradePassword } from '../rules/credentials.ts'
import type { Firm } from '../firm.ts'
import type { Case } from '../records/cases.ts'
import type { Person } from '../records/people.ts'
import { allotStatus, type ReceivedPayment } from '../records/received-payments.ts'

const { open, toConfirm } = allotStatus

/** What is shared out can be read by the whole team. */
function allotItem(firm: Firm, me: Person, each: Case, payment: ReceivedPayment): AllotItem {
  const { id, payer, amount, time, status } = payment
  // Both sharing buttons need this right, and the status picks between them: open allows the first
  // split, waiting for confirmation a new one. The detail depends on the status alone.
  const mayAllot = canAllot(firm, me, payment)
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
      allot: mayAllot && status === open,
      allot_again: mayAllot && status === toConfirm,
      detail: status !== open,
    },
  }
}

export const calls: Calls = {
  '/api/cases/project_allot/get_list'(body, { firm, me }) {
    // An empty list of either means no filter.
    const [statuses, categories] = [body.status, body.category_id].map(numbersOf)
    // Compared as text below, which works as long as the order of the texts is that of the times.
    // Without a beginning the range is ignored.
    const [from, to] = listOf(body.start_end_time).map(String)
    const own = firm.cases
      .filter((each) => hasRole(each, me))
      .filter(({ category_id }) => !categories.length || categories.includes(category_id))
    const found = searched(own, body.search, ({ name, number, team }) => [
      name,
      number,
      rowOf(firm.people, team[0].admin_id).name,
    ])
    // Serves both to pick the payments of the cases found and to look a case up for its row, which
    // is why that lookup cannot miss.
    const cases = new Map(found.map((each) => [each.id, each]))
    // The filters make a new array, so sorting does not disturb the firm's own order.
    const payments = firm.receivedPayments
      .filter(({ project_id }) => cases.has(project_id))
      .filter(({ status }) => !statuses.length || statuses.includes(status))
      .filter(({ time }) => !from || (time >= from && time <= to))
      .sort((one, other) => other.time.localeCompare(one.time))
    return paged(payments, body, (payment) => allotItem(firm, me, cases.get(payment.project_id)!, payment))
  },

  '/api/cases/project_allot/get_allot_data': ({ id }, { firm, me }) =>
    allotData(firm, paymentToAllot(firm, me, id)),
  /** Ticked together are also payments that others must share out; they stay out. */
  '/api/cases/project_allot/get_batch_allot_data'({ ids }, { firm, me }): BatchAllotData {
    // Keeps the order of the ids sent and drops without a word those that are unknown or not his
    // to share out.
    const payments = listOf(ids).flatMap((id) =>
      firm.receivedPayments.filter((payment) => payment.id === Number(id) && canAllot(firm, me, payment)),
    )
    if (!payments.length) refuse('所选款项已分配或您无权分配')
    const list = payments.map((payment) => {
      const data = allotData(firm, payment)
      return { ...data, id: payment.id, name: data.project_info.name }
    })
    return { list, can_allot_amount: sum(list.map(({ can_allot_amount }) => can_allot_amount)) }
  },
  '/api/cases/project_allot/get_allot_department_list': (_, { firm, me }) => departmentsFor(firm, me),
  '/api/cases/project_allot/allot'({ list, transaction_password }, { firm, me }) {
    // Comes before the splits are looked at, so a wrong password says nothing about them.
    const { check, title } = checkTradePassword(accountOf(firm, me.mobile), transaction_password)
    if (!check) refuse(title!)
    // All are checked before the first is saved.
    const allotments = records<AllotmentData>(list).map((entry) => checkedShares(firm, me, entry))
    // Compares the payment records themselves: two entries for one payment leave a set of 1
    // against a list of 2.
    if (new Set(allotments.map(({ payment }) => payment)).size < allotments.length)
      refuse('同一笔款项不能重复分配')
    // The filter also does the saving: allot runs once for each entry and tells whether that split
    // has to wait.
    const waiting = allotments.filter(({ payment, shares }) => allot(firm, me, payment, shares))
    return { wait_confirm_count: waiting.length }
  },
  '/api/cases/project_allot/allot_detail': ({ id }, { firm, me }) => allotDetail(firm, me, id),
  '/api/cases/project_allot/allot_detail_todo'(body, { firm, me }) {
    const { id, status } = body
    if (status === undefined) return allotDetail(firm, me, rowOf(ownRows(firm.todos, me), id).relate_id)
    // 2 confirms, any other status declines.
    settle(firm, me, body, Number(status) === 2)
    return null
  },
}
