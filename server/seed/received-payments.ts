import dayjs from 'dayjs'
import { ORDER_STATUS_ENUM } from '../../src/api/order-record.ts'
import type { Firm, Seed } from '../firm.ts'
import type { Case } from '../records/cases.ts'
import {
  allotStatus,
  lawfirmRate,
  type PaymentShare,
  type ReceivedPayment,
} from '../records/received-payments.ts'
import { instalmentsOf, payerOf } from '../rules/case-edit-info.ts'
import { leaderOf } from '../rules/organisation.ts'
import { notAccepted } from './cases.ts'

const { open, toConfirm, allotted } = allotStatus

/** A department that somebody else leads than the lead lawyer, who can then confirm. */
function otherDepartment(firm: Firm, lead: number) {
  const { lawfirm_id } = firm.people.find(({ id }) => id === lead)!
  return firm.departments.find((department) => {
    const leader = leaderOf(firm, department.id)
    return department.lawfirm_id === lawfirm_id && leader && leader.id !== lead
  })
}

const departmentOf = (firm: Firm, lead: number, status: number): number =>
  status === toConfirm
    ? otherDepartment(firm, lead)!.id
    : firm.people.find(({ id }) => id === lead)!.department_id

function firstStatus(firm: Firm, { id, team }: Case) {
  const status = 3 - (id % 3)
  return status === toConfirm && !otherDepartment(firm, team[0].admin_id) ? allotted : status
}

/** A department gets a fifth as the firm does, everybody beside the lead lawyer a tenth, and the lead the rest. */
function sharesOf(firm: Firm, { team }: Case, amount: number, status: number): PaymentShare[] {
  const [lead, ...others] = team.map(({ admin_id }) => admin_id)
  const rates = [80 - lawfirmRate - 10 * others.length, ...others.map(() => 10), 20]
  return [lead, ...others, departmentOf(firm, lead, status)].map((relate_id, index) => ({
    relate_id,
    rate: rates[index],
    amount: (amount * rates[index]) / 100,
  }))
}

/** Refunds, a payment set off in full, one with odd cents and one of which no department gets a part. */
const unusual: [project_id: number, amount: number, has_department: boolean, status?: number][] = [
  [5011, -5000, true],
  [5015, 0, true],
  [5023, 1234.56, true],
  [5002, 3333.3, false],
  [5069, -3600, true, allotted],
]

const day = (daysAgo: number) => dayjs().subtract(daysAgo, 'day').format('YYYY-MM-DD')

/** What was ordered is paid at once, or not yet; of other fees, some still lack a fifth. */
function paidShare({ orders }: Firm, { id, status, end_case_time }: Case) {
  const order = orders.find(({ project_id }) => project_id === id)
  if (order) return order.status < ORDER_STATUS_ENUM.FuWuZhong ? 0 : 1
  if (notAccepted.includes(status)) return 0
  return end_case_time || id % 3 === 0 ? 1 : 0.8
}

function paymentsFor(firm: Firm, each: Case): Omit<ReceivedPayment, 'id'>[] {
  const share = paidShare(firm, each)
  if (!share) return []
  const age = dayjs().diff(each.accept_time, 'day')
  // The last third of that time has passed since the end of a case.
  const pace = each.end_case_time ? 1 : 3
  return instalmentsOf(each).map((due, index) => {
    const isOpen = index || notAccepted.includes(each.status)
    const status = each.end_case_time ? allotted : isOpen ? open : firstStatus(firm, each)
    const amount = due * share
    return {
      project_id: each.id,
      payer: payerOf(firm, each),
      amount,
      time: day(Math.round(age / (index * pace + 1))),
      status,
      has_department: true,
      shares: status === open ? [] : sharesOf(firm, each, amount, status),
    }
  })
}

const seed: Seed = {
  receivedPayments: (firm) =>
    [
      ...firm.cases.flatMap((each) => paymentsFor(firm, each)),
      ...unusual.map(([project_id, amount, has_department, status = open], index) => {
        const each = firm.cases.find(({ id }) => id === project_id)!
        return {
          project_id,
          payer: payerOf(firm, each),
          amount,
          time: day(30 + index),
          status,
          has_department,
          shares: status === open ? [] : sharesOf(firm, each, amount, status),
        }
      }),
    ].map((payment, index) => ({ id: 5301 + index, ...payment })),
}
export default seed
