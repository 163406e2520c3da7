/*
 * Shows the payment behind an order and ties it to a case or releases it again, with the changes
 * made by the payment rules.
 */
import dayjs from 'dayjs'
import type { Calls } from '../area.ts'
import { relatePayment, shownPayment, unrelatePayment } from '../rules/code-payments.ts'
import { branchOf } from '../rules/organisation.ts'

export const calls: Calls = {
  '/api/financial/income_and_pay/get_project_relate_project_info'({ order_id }, { firm, me }) {
    const { amount, payer, time } = shownPayment(firm, me, order_id)
    // The branch comes from the caller's own department, not from the payment.
    const { id, name } = branchOf(firm, me.department_id)
    // The payment time is in Unix seconds, hence dayjs.unix.
    return {
      amount,
      branch_id: id,
      branch_name: name,
      transaction_time_text: dayjs.unix(time).format('YYYY-MM-DD'),
      transaction_name: payer,
    }
  },
  '/api/financial/income_and_pay/project_relate_project': (body, { firm, me }) =>
    relatePayment(firm, me, body),
  '/api/financial/income_and_pay/cancel_project_relate_project': ({ id }, { firm, me }) =>
    unrelatePayment(firm, me, id),
}
