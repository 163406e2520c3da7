/*
 * Passes the payment code calls to the code rules. The lawyer's view gives 0 where the project
 * view gives its project_id.
 */
import type { Calls } from '../area.ts'
import { codeRecord, setCode } from '../rules/code-payments.ts'

export const calls: Calls = {
  '/v1/user/api/payment_account/lawyer_view_account': (_, { firm, me }) => codeRecord(firm, me, 0),
  '/v1/user/api/payment_account/project_view_account': ({ project_id }, { firm, me }) =>
    codeRecord(firm, me, project_id),
  '/v1/user/api/payment_account/generate_payment_code': (body, { firm, me }) => setCode(firm, me, body),
}
