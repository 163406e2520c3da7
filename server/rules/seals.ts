import { APPROVE_STATUS_ENUM } from '../../src/api/case-enums.ts'
import type { DocButtonOption } from '../../src/api/library-record.ts'
import { records, type Visitor } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { LibraryEntry, Seal } from '../records/libraries.ts'
import type { Person } from '../records/people.ts'
import { tell } from './notifications.ts'

const { DaiShenPi, YiTongGuo } = APPROVE_STATUS_ENUM
const waiting = 11
const agreed = 12
const electronic = 1
export const onPaper = 2
const begun = 2
const closed = 2

const extensionOf = ({ filename }: LibraryEntry) =>
  filename.slice(filename.lastIndexOf('.') + 1).toLowerCase()

const isSealable = (entry: LibraryEntry) =>
  !entry.is_dir && /^(docx?|pdf|jpe?g|png)$/.test(extensionOf(entry))

/** The signing service takes no pictures. */
const isSignable = (entry: LibraryEntry) => /^(docx?|pdf)$/.test(extensionOf(entry))

const approvalOf = ({ approvals }: Firm, { seal }: LibraryEntry) =>
  approvals.find(({ id }) => id === seal?.approve_id)

/** 11 while somebody decides on its seal, 12 once that is agreed to; a refusal or withdrawal leaves nothing. */
function statusOf(firm: Firm, entry: LibraryEntry): number {
  if (!entry.seal) return 0
  const { status = YiTongGuo } = approvalOf(firm, entry) ?? {}
  const outcomes: Record<number, number> = { [DaiShenPi]: waiting, [YiTongGuo]: agreed }
  return outcomes[status] ?? 0
}

/** Files whose seal an approval decides on. All are free again when it fails. */
export function applyForSeal(entries: LibraryEntry[], approve_id: number) {
  for (const entry of entries)
    entry.seal = { approve_id, stamp_type: onPaper, stamp_status: 0, archive_status: 0 }
}

/** From then on everything happens at the signing service. */
export const startSigning = (seal: Seal, signatories: unknown[], used_by: number) =>
  Object.assign(seal, { stamp_type: electronic, stamp_status: begun, signatories, used_by })

/** What was begun ends outside: at the signing service or at the seal itself. Gives how many files that were. */
export function endSealing(visitor: Visitor, isRefused: boolean): number {
  const { libraries, ownLibraries } = visitor.firm
  const used = [...libraries.values(), ...ownLibraries.values()]
    .flat()
    .filter(({ seal }) => seal?.used_by && !(isRefused && seal.stamp_type === onPaper))
  for (const { id, filename, seal } of used) {
    const { used_by, stamp_type } = seal!
    Object.assign(seal!, isRefused ? { stamp_status: 0 } : { archive_status: closed })
    seal!.used_by = undefined
    if (stamp_type === electronic)
      tell(visitor, used_by!, {
        category: 'business',
        type_code: isRefused ? 'esign_reject' : 'esign_finish',
        type_name: isRefused ? '签署被拒绝' : '签署完成',
        title: `“${filename}”${isRefused ? '被拒绝签署' : '已由各方签署'}`,
        relate_id: id,
      })
  }
  return used.length
}

function statusText(status: number, { stamp_type, stamp_status, archive_status }: Seal) {
  if (status === waiting) return '用印审批中'
  if (archive_status === closed) return stamp_type === electronic ? '已签署' : '已用印'
  if (stamp_status === begun) return stamp_type === electronic ? '签署中' : '用印中'
  return stamp_type === electronic ? '待发起签署' : '用印已通过'
}

/** Whoever has got the code for the seal can use it at any moment. */
const isInUse = ({ stamp_type, code }: Seal) =>
  stamp_type === onPaper && !!code && code.until > Date.now() / 1000

/** How far an entry's seal is, as lists tell it. */
export function sealOf(firm: Firm, entry: LibraryEntry) {
  const status = statusOf(firm, entry)
  if (!status) return { status, status_text: '', stamp_type: 0, stamp_status: 0, archive_status: 0 }
  const seal = isInUse(entry.seal!) ? { ...entry.seal!, stamp_status: begun } : entry.seal!
  const { stamp_type, stamp_status, archive_status } = seal
  const approval = approvalOf(firm, entry)
  return {
    status,
    status_text: statusText(status, seal),
    stamp_type,
    stamp_status,
    archive_status,
    electronic_sign: isSignable(entry),
    ...(approval && {
      approve_id: approval.id,
      approve_type: approval.approve_type,
      approve_type_full_text: approval.type_text,
    }),
  }
}

/** Somebody decides on it, signs it or puts the seal on it, so it stays as it is. */
export function isHeld(firm: Firm, entry: LibraryEntry): boolean {
  const { status, stamp_status, archive_status } = sealOf(firm, entry)
  return status === waiting || (status === agreed && archive_status !== closed && stamp_status === begun)
}

/** Somebody decides on what is to take its place, or on its end. */
const isInChange = ({ approvals }: Firm, { file }: LibraryEntry) =>
  approvals.some(
    ({ approve_type, status, sent }) =>
      ['doc_approve_change', 'doc_approve_revoke'].includes(approve_type) &&
      status === DaiShenPi &&
      records(sent?.doc_info).some(({ id }) => Number(id) === file?.id),
  )

/** What the caller may do now about the seal. */
export function sealButtons(firm: Firm, me: Person, entry: LibraryEntry): DocButtonOption {
  const { status, stamp_type, stamp_status, archive_status } = sealOf(firm, entry)
  if (status === waiting) return { cancel: approvalOf(firm, entry)!.admin_id === me.id }
  if (status !== agreed) return { stamp: isSealable(entry) && !isInChange(firm, entry) }
  const isOpen = archive_status !== closed
  const isRunning = isOpen && stamp_status === begun
  const isReady = isOpen && !isRunning
  if (stamp_type === electronic)
    return {
      electronic_detail: !isReady,
      urge_electronic: isRunning,
      cancel_electronic_third: isRunning,
      continue_electronic: isReady,
      cancel_electronic: isReady,
    }
  const isPaper = isReady && stamp_type === onPaper
  return {
    cancel_stamp: isPaper,
    // Whoever has the code can look at it again.
    show_password: isPaper || (isOpen && isInUse(entry.seal!) && entry.seal!.used_by === me.id),
    electronic_seal: isPaper && isSignable(entry),
  }
}
