/*
 * Lists the money applied for on behalf of a case, taken from the firm's approvals. An approval
 * counts if it is pending or passed, is of a kind in the table below, and has a sum other than
 * zero for this case. The sum is read from the body of the application's form, and the status text
 * from the approval or from the settlement of an advance.
 */
import type { CaseExpenseRecord } from '../../src/api/case-finance-record.ts'
import { APPROVE_STATUS_ENUM } from '../../src/api/case-enums.ts'
import { sumAmounts, toCent } from '../../src/utils/money.ts'
import { isAdvance, settlementOf } from './advances.ts'
import { formOf } from './approvals.ts'
import { records, rowOf, type Body } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { Approval } from '../records/approvals.ts'
import type { Case } from '../records/cases.ts'

const { DaiShenPi, YiTongGuo } = APPROVE_STATUS_ENUM

/** By the kind of approval. */
const expenses: Record<string, [type: number, text: string] | undefined> = {
  normal_approve_reimburse: [2, '报销'],
  normal_approve_payout: [3, '预付'],
  normal_approve_borrow: [10, '借支'],
  normal_approve_linkuan: [11, '领款'],
}

function stateOf(firm: Firm, approval: Approval): string {
  // Pending is tested first, so an advance gets a settlement text only after its approval has
  // passed.
  if (approval.status === DaiShenPi) return '待审批'
  return isAdvance(approval) ? settlementOf(firm, approval) : '已支付'
}

/** How much of an application is for a case: it names one, or one for each of its parts. */
function spentOn({ id }: Case, { relate_info, amount, info }: Body): number {
  // Object() turns null or undefined into an empty object, whose id becomes NaN and equals no
  // case.
  const isOwn = (related: unknown) => Number(Object(related).id) === id
  // An application that names the case as a whole counts with its full amount. Its parts are not
  // looked at then, so nothing is counted twice.
  if (isOwn(relate_info)) return toCent(amount)
  // Otherwise only the parts that name this case count, with the amounts of all their fee lines:
  // parts of 200 and 300 for this case and 400 for another give 500.
  const parts = records(info).filter((part) => isOwn(part.relate_info))
  return sumAmounts(parts.flatMap(({ fee_info }) => records(fee_info)).map(({ amount }) => ({ amount })))
}

/** What was applied for and not sent back. */
export const expensesOf = (firm: Firm, each: Case): CaseExpenseRecord[] =>
  firm.approvals
    .filter(({ status }) => status === DaiShenPi || status === YiTongGuo)
    .flatMap((approval) => {
      const kind = expenses[approval.approve_type]
      // A kind outside the table leaves this undefined, which the next line drops together with a
      // sum of 0. After that check kind is known to be defined and can be taken apart.
      const amount = kind && spentOn(each, Object(Object(formOf(firm, approval)).body))
      if (!amount) return []
      const [type, type_text] = kind
      const { id, approve_type, title, admin_id, create_time } = approval
      return {
        id,
        type,
        type_text,
        admin_name: rowOf(firm.people, admin_id).name,
        amount,
        status_text: stateOf(firm, approval),
        create_time,
        title,
        approve_type,
      }
    })
