import dayjs from 'dayjs'
import type { PrepaidItem } from '../../src/api/application-record.ts'
import type { BorrowBody, PayoutBody, WrittenOffAdvance } from '../../src/api/approval-finance-record.ts'
import { APPROVE_STATUS_ENUM } from '../../src/api/case-enums.ts'
import { sum } from '../../src/utils/money.ts'
import { refuse } from '../answer.ts'
import { ownAccount } from './approval-forms/finance.ts'
import { formOf } from './approvals.ts'
import { numbersOf, rowOf } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { Approval } from '../records/approvals.ts'
import type { Person } from '../records/people.ts'

const { DaiShenPi, YiTongGuo } = APPROVE_STATUS_ENUM

const bodyOf = (firm: Firm, prepaid: Approval) =>
  (formOf(firm, prepaid) as { body: Partial<PayoutBody & BorrowBody> }).body

export function amountOf(firm: Firm, prepaid: Approval): number {
  const { total_amount, amount } = bodyOf(firm, prepaid)
  return Number(total_amount ?? amount)
}

/** To whom it is paid; a loan goes to whoever applied for it. */
export const payeeOf = (firm: Firm, prepaid: Approval) => ({
  ...ownAccount(rowOf(firm.people, prepaid.admin_id)),
  ...bodyOf(firm, prepaid),
})

const hasFailed = ({ status }: Approval) => status !== DaiShenPi && status !== YiTongGuo

/** What is still to be accounted for of an advance. A claim that was sent back or taken back has used nothing. */
export function leftOf(firm: Firm, advance: Approval): number {
  const used = firm.writeOffs.filter(
    ({ advance_id, claim_id }) => advance_id === advance.id && !hasFailed(rowOf(firm.approvals, claim_id)),
  )
  return sum([amountOf(firm, advance), ...used.map(({ used }) => -used)])
}

/** How much of an advance is accounted for, in words. */
export function settlementOf(firm: Firm, advance: Approval): string {
  const left = leftOf(firm, advance)
  if (!left) return '已核销'
  return left < amountOf(firm, advance) ? '部分核销' : '待核销'
}

/** A loan is accounted for likewise. */
export const isAdvance = ({ approve_type }: Approval) =>
  approve_type === 'normal_approve_payout' || approve_type === 'normal_approve_borrow'

/** The advances and loans that somebody was granted. */
export const ownPrepaid = (firm: Firm, me: Person) =>
  firm.approvals.filter((each) => isAdvance(each) && each.status === YiTongGuo && each.admin_id === me.id)

const dayOf = ({ create_time }: Approval) => dayjs(create_time).format('YYYY-MM-DD')

export const openAdvances = (firm: Firm, me: Person): PrepaidItem[] =>
  ownPrepaid(firm, me).flatMap((advance) => {
    const wait_deal_amount = leftOf(firm, advance)
    return wait_deal_amount
      ? { id: advance.id, admin_name: me.name, create_time: dayOf(advance), wait_deal_amount }
      : []
  })

/** The advances that a claim names, as far as its total reaches. */
export function writeOffsFor(firm: Firm, me: Person, ids: unknown, total: number) {
  let rest = total
  return [...new Set(numbersOf(ids))].map((advance_id) => {
    const advance = ownPrepaid(firm, me).find(({ id }) => id === advance_id)
    const left = advance ? leftOf(firm, advance) : 0
    if (!left) refuse('所选款项已核销或不属于您，请重新选择')
    const used = Math.min(left, rest)
    rest = sum([rest, -used])
    return { advance_id, used }
  })
}

export const writtenOffBy = (firm: Firm, claim: number): WrittenOffAdvance[] =>
  firm.writeOffs
    .filter(({ claim_id }) => claim_id === claim)
    .map(({ advance_id, used }) => {
      const advance = rowOf(firm.approvals, advance_id)
      return {
        id: advance_id,
        approve_type: advance.approve_type,
        name: rowOf(firm.people, advance.admin_id).name,
        create_time_text: dayOf(advance),
        amount: used,
        wait_deal_amount: leftOf(firm, advance),
      }
    })
