import type { AcceptApproval } from '../../src/api/approval-case-record.ts'
import type { Firm } from '../firm.ts'
import type { Case } from '../records/cases.ts'
import type { Person } from '../records/people.ts'
import { addEntry, addFiles, folderIn } from './library.ts'

const engagement = '委托手续'

type Engagement = Pick<AcceptApproval, 'contract_info' | 'attachments_info'>

/** The contract or letter and the attachments lie with the case's documents from now on. */
export function fileEngagement(
  firm: Firm,
  lawyer: Person,
  each: Case,
  { contract_info, attachments_info = [] }: Engagement,
) {
  const files = [...contract_info, ...attachments_info].map(({ paper_copies, ...file }) => ({ file }))
  if (!files.length) return
  const top = folderIn(firm, lawyer, each.id, undefined)
  const { id } =
    top.entries.find(({ pid, filename }) => pid === top.id && filename === engagement) ??
    addEntry(top, { filename: engagement, is_dir: 1 })
  addFiles(firm, lawyer, { ...top, id }, files)
}
