import { refuse } from '../answer.ts'
import { records, type Body, type Calls } from '../area.ts'
import type { Firm } from '../firm.ts'
import { sealedDocuments } from '../rules/approval-forms/affairs.ts'
import { text } from '../rules/approval-forms/form.ts'
import { apply, detailCall, formOf, ownApplication } from '../rules/approvals.ts'
import type { Person } from '../seed/people.ts'

const change = 'doc_approve_change'
const revocation = 'doc_approve_revoke'

/** A document that was applied for before keeps how it was sealed. */
function start(firm: Firm, me: Person, approve_type: string, type_text: string, sent: Body) {
  const former = firm.approvals
    .flatMap((approval) => records(approval.sent?.doc_info))
    .reduce((known, document) => known.set(document.id, document), new Map<unknown, Body>())
  const doc_info = records(sent.doc_info).map((document) => ({ ...former.get(document.id), ...document }))
  const [first = refuse('请选择文档')] = sealedDocuments(firm, { doc_info })
  const approval = apply(firm, me, {
    todo_type: approve_type === change ? 'todo_file_exchange_apply' : 'todo_document_invalidate',
    approve_type,
    type_text,
    title: first.filename.replace(/\.\w+$/, ''),
    sent: { ...sent, doc_info },
  })
  formOf(firm, approval)
}

export const calls: Calls = {
  '/api/doc/detail_stamp_for_app': detailCall('doc_approve_stamp'),
  '/api/doc/detail_change_for_app': detailCall(change),

  '/api/doc/detail_change'({ id }, { firm, me }) {
    const { sent } = ownApplication(firm, me, id, change)
    return { doc_info: sealedDocuments(firm, sent), approve_type: change, remark: text(sent.remark) }
  },
  '/api/doc/change': (sent, { firm, me }) => start(firm, me, change, '文档变更', sent),

  '/api/doc/detail_revoke'({ id }, { firm, me }) {
    const { sent } = ownApplication(firm, me, id, revocation)
    return {
      doc_info: sealedDocuments(firm, sent),
      approve_type: revocation,
      revoke_reason: text(sent.revoke_reason),
      remark: text(sent.remark),
    }
  },
  '/api/doc/revoke': (sent, { firm, me }) => start(firm, me, revocation, '文档作废', sent),
}
