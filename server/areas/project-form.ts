import type { Calls } from '../area.ts'
import { caseFor, openCase } from '../rules/cases.ts'
import { editInfo } from '../rules/case-edit-info.ts'
import { addCase, editCase, subjectOf } from '../rules/case-form.ts'
import { relateNewCase } from '../rules/code-payments.ts'
import { makeContract } from '../rules/contract.ts'

export const calls: Calls = {
  '/api/project/edit_info': ({ id }, { firm, me }) => editInfo(firm, openCase(firm, me, id)),
  '/api/project/add'(body, { firm, me }) {
    const { id } = addCase(firm, me, body)
    relateNewCase(firm, me, body.order_id, id)
    return { id }
  },
  '/api/project/edit': (body, { firm, me }) => editCase(firm, me, caseFor(firm, me, body.id, 'edit'), body),
  '/api/project/get_name': (body, { firm, me }) => ({ name: subjectOf(firm, me, body).name }),
  '/api/project/preview_contract': (body, { firm, me }) => ({ url: makeContract(firm, me, body).url }),
}
