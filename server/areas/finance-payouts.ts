/*
 * Shows a person's own prepaid advances as payouts, counts those with something left to settle,
 * and offers the states to filter by. The state is not stored: stateOf works it out from the last
 * decision, the clock and the amount left, so it can change between two calls without any write.
 * The list call builds complete records first and then filters and sorts them.
 */
import dayjs from 'dayjs'
import type { PayoutBorrowRecord } from '../../src/api/wallet-record.ts'
import { paged, rowOf, type Calls } from '../area.ts'
import type { Firm } from '../firm.ts'
import { amountOf, leftOf, ownPrepaid, payeeOf } from '../rules/advances.ts'
import type { Approval } from '../records/approvals.ts'

const states = [
  { code: 1, name: '待付款' },
  { code: 11, name: '待核销' },
  { code: 12, name: '部分核销' },
  { code: 13, name: '已核销' },
]
/**
 * Taken by position, so the order of states must stay as it is.
 */
const [toPay, open, begun, done] = states

/** The cashier pays within minutes of the agreement. */
function stateOf(firm: Firm, advance: Approval) {
  // Takes the last decision of the last step that has one. An advance without decisions would fail
  // here, so callers must pass decided ones.
  const agreed = advance.steps.flatMap(({ decisions }) => decisions).at(-1)!.time
  const paid = dayjs(agreed).add(2, 'minute')
  const left = leftOf(firm, advance)
  // Agreed at 10:00, an advance waits for payment until 10:02. One with nothing left skips this
  // and counts as settled at once.
  if (left && paid.isAfter(dayjs())) return { state: toPay, pay_time: '' }
  // Of 1000, a remainder of 1000 gives code 11, 400 gives 12 and 0 gives 13.
  const state = left ? (left < amountOf(firm, advance) ? begun : open) : done
  return { state, pay_time: paid.format('YYYY-MM-DD') }
}

function payoutRecord(firm: Firm, advance: Approval): PayoutBorrowRecord {
  const { id, approve_type, type_text, title, admin_id, create_time } = advance
  const { state, pay_time } = stateOf(firm, advance)
  const { receive_name, bank_account } = payeeOf(firm, advance)
  // An empty pay_time also empties pay_mode_name, so an unpaid advance shows no way of payment.
  return {
    id,
    type: approve_type === 'normal_approve_borrow' ? 10 : 3,
    type_text: type_text.replace('申请', ''),
    remark: title,
    receive_name,
    bank_account,
    create_time: dayjs(create_time).format('YYYY-MM-DD'),
    borrow_amount: amountOf(firm, advance),
    amount: leftOf(firm, advance),
    pay_status: state.code,
    pay_status_text: state.name,
    admin_name: rowOf(firm.people, admin_id).name,
    pay_mode_name: pay_time && '银行转账',
    pay_time,
  }
}

export const calls: Calls = {
  '/api/finance/get_option_list': () => ({ payout_pay_status_list: states }),
  '/api/finance/get_my_payout_borrow_unreimburse_count': (_, { firm, me }) => ({
    total: ownPrepaid(firm, me).filter((advance) => leftOf(firm, advance)).length,
  }),
  '/api/finance/get_my_payout_borrow_list'(body, { firm, me }) {
    const { start_time, end_time, date_type, pay_status } = body
    const found = ownPrepaid(firm, me)
      .map((advance) => payoutRecord(firm, advance))
      .filter(({ create_time, pay_time }) => {
        // Dates in YYYY-MM-DD form compare correctly as text, with both ends included. An unpaid
        // record has '' as pay_time, which sorts before every date and so drops out of a search by
        // payment day.
        const time = Number(date_type) === 2 ? pay_time : create_time
        return !start_time || (time >= String(start_time) && time <= String(end_time))
      })
      .filter((record) => !pay_status || record.pay_status === Number(pay_status))
    // Newest first; records of the same day keep their order.
    return paged(
      found.toSorted((one, other) => other.create_time.localeCompare(one.create_time)),
      body,
    )
  },
}
