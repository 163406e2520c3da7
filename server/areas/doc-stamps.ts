/*
 * Takes applications to have documents sealed. One call prepares the form for chosen files, one
 * stores the application, and one shows it again; the form and the later view share document and
 * head, so both have the same shape. On storing, the approval is made first and the files are then
 * tied to its id.
 */
import { refuse } from '../answer.ts'
import { listOf, records, type Calls } from '../area.ts'
import type { Firm } from '../firm.ts'
import { text } from '../rules/approval-forms/form.ts'
import { sealDocument } from '../rules/approval-forms/stamps.ts'
import { apply, ownApplication } from '../rules/approvals.ts'
import { entryFor } from '../rules/library-rows.ts'
import { labelOf } from '../rules/options.ts'
import { applyForSeal } from '../rules/seals.ts'
import type { Person } from '../records/people.ts'

const approve_type = 'doc_approve_stamp'

function document(firm: Firm, me: Person, id: unknown) {
  // A document outside any case gets project_id 0, which head reads as belonging to none.
  const { relate_info, ...found } = sealDocument(firm, me, id)
  return { ...found, project_id: relate_info?.id ?? 0, project_name: relate_info?.name ?? '' }
}

/** The documents belong to a case only when all of them do. */
const head = (doc_info: { project_id: number }[]) => ({
  approve_type,
  project_id: doc_info.every(({ project_id }) => project_id) ? (doc_info[0]?.project_id ?? 0) : 0,
})

export const calls: Calls = {
  '/api/doc/get_seal_list': (_, { firm }) => firm.options.seal,
  '/api/doc/apply_stamp'({ ids }, { firm, me }) {
    const doc_info = listOf(ids).map((id) => {
      // Called for its check alone; the result is not used.
      entryFor(firm, me, id, 'stamp')
      return { ...document(firm, me, id), accept_names: [], paper_copies: 1 }
    })
    return { ...head(doc_info), doc_info }
  },
  '/api/doc/detail_stamp'({ id }, { firm, me }) {
    const { sent } = ownApplication(firm, me, id, approve_type)
    // Documents are looked up anew, and just the names and copies come from the application.
    const doc_info = records(sent.doc_info).map(({ id: entry, accept_names, paper_copies }) => ({
      ...document(firm, me, entry),
      accept_names: listOf(accept_names).map(String),
      paper_copies: Number(paper_copies),
    }))
    return { ...head(doc_info), doc_info, remark: text(sent.remark) }
  },
  '/api/doc/stamp'(sent, caller) {
    const { firm, me } = caller
    // All entries are checked before the first one is changed.
    const entries = records(sent.doc_info).map(({ id }) => entryFor(firm, me, id, 'stamp').entry)
    const [first = refuse('请选择文档')] = entries
    const category_name = labelOf(firm.docTypes, Number(sent.category_id))
    for (const entry of entries) Object.assign(entry, { category_name })
    const name = first.filename.replace(/\.\w+$/, '')
    // Three files starting with 委托书.pdf give 委托书等3份文档用印, a single one 委托书用印.
    const approval = apply(caller, {
      approve_type,
      title: `${name}${entries.length > 1 ? `等${entries.length}份文档` : ''}用印`,
      sent,
    })
    applyForSeal(entries, approval.id)
  },
}
