/*
 * Files the papers of a case's engagement in a folder of their own among its documents. The folder
 * is looked for first and created only if missing, so later papers join the earlier ones.
 */
import type { AcceptApproval } from '../../src/api/approval-case-record.ts'
import { rowOf } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { Case } from '../records/cases.ts'
import { addEntry, addFiles, folderIn } from './library.ts'

const engagement = '委托手续'

type Engagement = Partial<Pick<AcceptApproval, 'contract_info' | 'attachments_info'>>

/** The contract or letter and the attachments lie with the case's documents from now on. */
export function fileEngagement(
  firm: Firm,
  each: Case,
  { contract_info = [], attachments_info = [] }: Engagement,
) {
  // paper_copies is dropped and does not get into the library.
  const files = [...contract_info, ...attachments_info].map(({ paper_copies, ...file }) => ({ file }))
  // Without files, no empty folder is created.
  if (!files.length) return
  const lawyer = rowOf(firm.people, each.team[0].admin_id)
  const top = folderIn(firm, lawyer, each.id, undefined)
  const { id } =
    top.entries.find(({ pid, filename }) => pid === top.id && filename === engagement) ??
    addEntry(top, { filename: engagement, is_dir: 1 })
  // A copy of the top folder under the subfolder's id makes that the place where the files go.
  addFiles(firm, lawyer, { ...top, id }, files)
}
