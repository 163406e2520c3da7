/*
 * Starts applications to change or revoke sealed documents and shows those already made. Both
 * kinds go through start, which fills in what earlier applications knew of each document, checks
 * that none is being sealed or signed, and only then calls apply. The detail calls read the
 * caller's own application back.
 */
import { refuse } from '../answer.ts'
import { records, type Body, type SentTo, type Caller, type Calls } from '../area.ts'
import { sealedDocuments } from '../rules/approval-forms/affairs.ts'
import { text } from '../rules/approval-forms/form.ts'
import { apply, detailCall, ownApplication } from '../rules/approvals.ts'
import { placesOf } from '../rules/library.ts'
import { isHeld } from '../rules/seals.ts'

const change = 'doc_approve_change'
const revocation = 'doc_approve_revoke'

/** A document that was applied for before keeps how it was sealed. */
function start(
  caller: Caller,
  approve_type: typeof change | typeof revocation,
  sent: SentTo<'/api/doc/change' | '/api/doc/revoke'>,
) {
  const { firm } = caller
  // Approvals are gone through in order, so for a document in several of them the last one wins.
  const former = firm.approvals
    .flatMap((approval) => records(approval.sent?.doc_info))
    .reduce((known, document) => known.set(document.id, document), new Map<unknown, Body>())
  // What is sent now goes over what was known: { id: 7, paper_copies: 2 } and a new { id: 7 } keep
  // the 2 copies.
  const doc_info = records(sent.doc_info).map((document) => ({ ...former.get(document.id), ...document }))
  const documents = sealedDocuments(firm, { doc_info })
  // The default is evaluated only for an empty list, so refuse runs just then.
  const [first = refuse('请选择文档')] = documents
  // One held place of one document stops the whole application.
  if (documents.some(({ id }) => placesOf(firm, id).some((entry) => isHeld(firm, entry))))
    refuse('文档正在用印或签署，暂时不能变更或作废')
  apply(caller, {
    approve_type,
    title: first.filename.replace(/\.\w+$/, ''),
    sent: { ...sent, doc_info },
  })
}

export const calls: Calls = {
  '/api/doc/detail_stamp_for_app': detailCall('doc_approve_stamp'),
  '/api/doc/detail_change_for_app': detailCall(change),

  '/api/doc/detail_change'({ id }, { firm, me }) {
    const { sent } = ownApplication(firm, me, id, change)
    return { doc_info: sealedDocuments(firm, sent), approve_type: change, remark: text(sent.remark) }
  },
  '/api/doc/change': (sent, caller) => start(caller, change, sent),

  '/api/doc/detail_revoke'({ id }, { firm, me }) {
    const { sent } = ownApplication(firm, me, id, revocation)
    return {
      doc_info: sealedDocuments(firm, sent),
      approve_type: revocation,
      revoke_reason: text(sent.revoke_reason),
      remark: text(sent.remark),
    }
  },
  '/api/doc/revoke': (sent, caller) => start(caller, revocation, sent),
}
