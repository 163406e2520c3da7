/*
 * Shows which documents are to be sealed, for whom and in how many copies. Each document id that
 * was sent is opened through the library on behalf of the applicant, and the details come from the
 * entry found there. For an approval with nothing sent, `sample` looks for documents already
 * waiting under it and otherwise creates two in one of the applicant's cases. That adds to the
 * library, so it matters that `fromSent` keeps the result and does not ask for it again.
 */
import type { StampApproval } from '../../../src/api/approval-affairs-record.ts'
import { listOf, records } from '../../area.ts'
import type { Firm } from '../../firm.ts'
import type { Approval, SentFor } from '../../records/approvals.ts'
import { ownTop } from '../../records/libraries.ts'
import type { Person } from '../../records/people.ts'
import { clientIdsOf, hasRole, optionName } from '../cases.ts'
import { knownClients } from '../clients.ts'
import { addEntry, fileOf, folderIn, openEntry, openFolder } from '../library.ts'
import { applyForSeal } from '../seals.ts'
import { attach, fromSent, text } from './form.ts'

/** A document of a library as an application for its seal shows it. */
export function sealDocument(firm: Firm, me: Person, given: unknown) {
  // An entry need not belong to a case: without an `owner` there are no parties, no recipient is
  // needed and `relate_info` is left out.
  const { entry, owner } = openEntry(firm, me, given)
  const { id, filename, category_name } = entry
  const parties = owner ? [...clientIdsOf(owner), ...owner.opposite_client_ids] : []
  return {
    ...fileOf(firm, entry)!,
    id,
    filename,
    category_name,
    // Letters go to somebody, whom only a case with parties knows.
    need_accept_name: parties.length > 0 && filename.includes('函'),
    ...(owner && { relate_info: { id: owner.id, name: owner.name } }),
  }
}

/** Applied for before the start: what waits in the applicant's own library, or two documents of one of his cases. */
function sample(firm: Firm, { id, title }: Approval, applicant: Person): SentFor<'doc_approve_stamp'> {
  // Entries are matched by the approval's id in their seal, so documents waiting under another
  // approval are not picked up.
  const own = openFolder(firm, applicant, ownTop).entries.filter(({ seal }) => seal?.approve_id === id)
  if (own.length)
    return {
      doc_info: own.map((entry) => ({ id: entry.id, accept_names: [], paper_copies: 2 })),
      seal_id: 1,
    }
  const owner = firm.cases.find((each) => hasRole(each, applicant))!
  const folder = folderIn(firm, applicant, owner.id, undefined)
  // One of them is a client of the firm, too.
  const recipients = firm.clients.filter(
    (client) => owner.opposite_client_ids.includes(client.id) || client.name.includes('越陌'),
  )
  const add = (filename: string) => addEntry(folder, { filename, file: attach(firm, filename, owner.name) })
  // The order counts, as the list is taken apart below into contract and letter. The second name
  // contains 函, which makes `sealDocument` call for a recipient if the case has parties.
  const documents = [add(`${title.replace(/用印$/, '')}.pdf`), add('律师函.docx')]
  applyForSeal(documents, id)
  const [contract, letter] = documents
  return {
    doc_info: [
      { id: contract.id, accept_names: [], paper_copies: 3 },
      { id: letter.id, accept_names: recipients.map(({ name }) => name), paper_copies: 2 },
    ],
    seal_id: 1,
    remark: '今天下午寄出',
  }
}

const stamp = fromSent<StampApproval, 'doc_approve_stamp'>(sample, (firm, sent, _, applicant) => ({
  body: {
    doc_info: records(sent.doc_info).map(({ id, accept_names, paper_copies }) => {
      const names = listOf(accept_names).map(String)
      // Recipients are matched by exact name. One that is no known client stays in `accept_names`
      // but gets no id, so two names may come with one id; the ids follow the order of the
      // clients, not of the names.
      const known = knownClients(firm, applicant).filter(({ name }) => names.includes(name))
      return {
        ...sealDocument(firm, applicant, id),
        accept_names: names,
        accept_ids: known.map((client) => client.id),
        paper_copies: Number(paper_copies),
      }
    }),
    seal_name: optionName(firm, 'seal', Number(sent.seal_id)),
    remark: text(sent.remark),
  },
}))

export const stamps = { doc_approve_stamp: stamp }
