/*
 * Answers the calls that add, read and edit a case, name it and preview its contract, handing the
 * work to rule functions along with the caller's firm and person.
 */
import type { Calls } from '../area.ts'
import { booksOf } from '../rules/books.ts'
import { caseFor, openCase } from '../rules/cases.ts'
import { editInfo } from '../rules/case-edit-info.ts'
import { addCase, checkFee, editCase, orderToRegister, subjectOf } from '../rules/case-form.ts'
import { paymentFor, relate } from '../rules/code-payments.ts'
import { makeContract } from '../rules/contract.ts'

export const calls: Calls = {
  '/api/project/edit_info': ({ id }, { firm, me }) => editInfo(firm, openCase(firm, me, id)),
  '/api/project/add'(body, caller) {
    const { firm, me } = caller
    // Looked up before the case exists, so a throw here adds none; the link itself needs the new
    // id and comes last.
    const payment = paymentFor(firm, me, body.order_id)
    const { id } = addCase(caller, body, orderToRegister(firm, me, body))
    if (payment) relate(firm, payment, id)
    return { id }
  },
  '/api/project/edit'(body, caller) {
    const { firm, me } = caller
    const each = caseFor(firm, me, body.id, 'edit')
    // Only a case with an order_id has its fee checked, and that before editCase runs.
    if (editInfo(firm, each).order_id) checkFee(booksOf(firm, each).asked, body)
    editCase(caller, each, body)
  },
  '/api/project/get_name': (body, { firm, me }) => ({ name: subjectOf(firm, me, body).name }),
  '/api/project/preview_contract': (body, { firm, me }) => ({ url: makeContract(firm, me, body).url }),
}
