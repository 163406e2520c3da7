/*
 * Carries the decision on an approval over into the firm's records: one table holds what follows
 * for a kind once it is agreed to, the other what follows when it is refused or taken back. An
 * entry gets the caller and the approval and, where it changes an existing record, finds that
 * through project_id, admin_id or what was sent. Entries for cases and cooperations go through a
 * wrapper that looks the row up first. The first table has to name every kind, so a new kind does
 * not compile without an entry, while the second may leave kinds out.
 */
import type { AcceptApproval, ArchiveApproval } from '../../src/api/approval-case-record.ts'
import type { NoticeApproval } from '../../src/api/approval-affairs-record.ts'
import type { PurchaseBody } from '../../src/api/approval-finance-record.ts'
import type { ApprovalWith } from '../../src/api/approval-record.ts'
import { CASE_STATUS_ENUM } from '../../src/api/case-enums.ts'
import { nextId, numbersOf, records, rowOf, textOf, today, type Caller } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { AppliedKind, Approval, ApprovalKind, SentFor } from '../records/approvals.ts'
import type { Case } from '../records/cases.ts'
import type { Cooperation } from '../records/cooperations.ts'
import { stageStatus } from '../records/lawsuit-stages.ts'
import { sealedDocuments } from './approval-forms/affairs.ts'
import { lendOnPaper } from './archive-loans.ts'
import { changeCase, unwindCase } from './case-outcomes.ts'
import { endCase } from './case-teams.ts'
import { stagesOf } from './cases.ts'
import { payClaim } from './claims.ts'
import { fillCooperation } from './cooperations.ts'
import { fileEngagement } from './engagements.ts'
import { handOver } from './leaving.ts'
import { placesOf } from './library.ts'
import { tell } from './notifications.ts'
import { colleaguesOf, everybodyIn, successorOf } from './organisation.ts'
import { renewCase } from './renewals.ts'
import { reopenSalaries } from './salary-months.ts'

const { Accepted, Ended, Archived } = CASE_STATUS_ENUM

/**
 * The son_type with which a maintenance application marks its asset as scrapped. It is compared
 * after Number(), so '2' and 2 both count.
 */
const scrapping = 2

type Outcome = (caller: Caller, approval: Approval) => unknown

/** No page shows more of it than the approval itself, or its record reads the approval. */
const nothing: Outcome = () => {}

/** A case has its former status again by then. */
const ofCase =
  (outcome: (each: Case, approval: Approval, caller: Caller) => unknown): Outcome =>
  (caller, approval) =>
    outcome(rowOf(caller.firm.cases, approval.project_id), approval, caller)

/**
 * Here project_id is the id of a cooperation, not of a case. Kind only sets the type under which
 * sent is read and is not checked at run time, so it has to be the kind of the table entry it is
 * used for.
 */
const ofCooperation =
  <Kind extends AppliedKind>(
    outcome: (cooperation: Cooperation, sent: SentFor<Kind>, firm: Firm) => unknown,
  ): Outcome =>
  ({ firm }, { project_id, sent }) =>
    outcome(rowOf(firm.cooperations, project_id), sent!, firm)

/**
 * One document can lie in several places of the library, and each of them gets the new name and
 * file. Facts and seal are cleared along with it, so neither carries over from the former file.
 * All places of one document share the same new_doc object, so changing it in place later would
 * show in each.
 */
function replaceDocuments({ firm }: Caller, { sent }: Approval) {
  for (const { id, new_doc } of sealedDocuments(firm, sent!))
    for (const entry of placesOf(firm, id))
      Object.assign(entry, { filename: new_doc!.filename, file: new_doc, facts: undefined, seal: undefined })
}

/**
 * Only the seal goes; the document keeps its name and file in every place.
 */
function voidDocuments({ firm }: Caller, { sent }: Approval) {
  for (const { id } of sealedDocuments(firm, sent!)) for (const entry of placesOf(firm, id)) delete entry.seal
}

/** Everybody within its scope is told; nothing else leads to it. */
function publish(caller: Caller, { form, sent }: Approval) {
  // The audience is read from what was sent, the text of the notice from the form, so both have to
  // be there by now.
  const { scope }: SentFor<'approve_notice'> = sent!
  const { firm, me } = caller
  const { title, from_site, content, doc_list = [] } = (form as NoticeApproval).body
  // The law firm is the caller's, as are the colleagues told below; the approval's admin_id plays
  // no part in either.
  const notice = { id: nextId(), lawfirm_id: me.lawfirm_id, title, from_site, content, doc_list }
  firm.publicNotices.push(notice)
  const told = { category: 'place', type_code: 'public_notice', type_name: '律所公告', title } as const
  for (const { id } of everybodyIn(firm, colleaguesOf(firm, me), numbersOf(scope)))
    tell(caller, id, { ...told, relate_id: notice.id })
}

/** Everybody who takes something over from the leaver hears of it. */
function resign(caller: Caller, { id: relate_id, admin_id, sent }: Approval) {
  const { firm } = caller
  const { fee_info, start_time }: SentFor<'personnel_approve_leave'> = sent!
  const leaver = rowOf(firm.people, admin_id)
  // Maps the id of each row to whoever takes it over. With rows { id: 5, uid: 12 } and { id: 900,
  // uid: 14 } and a leaver whose id is 5, the successors of both 12 and 14 are told, but handOver
  // gets only the successor of 12. It runs with the leaver as me, since the caller is not the one
  // whose work moves. Should an id come twice, the later row counts.
  const receivers = new Map(
    records(fee_info).map(({ id, uid }) => [Number(id), successorOf(firm, Number(uid)).id]),
  )
  const title = `${leaver.name}将于${textOf(start_time)}离岗，其工作由您接手`
  const told = { category: 'business', type_code: 'personnel_leave', type_name: '离职交接', title } as const
  // The set keeps somebody who takes over several rows from being told more than once.
  for (const id of new Set(receivers.values())) tell(caller, id, { ...told, relate_id })
  // A partner's other duty has no cases.
  handOver({ ...caller, me: leaver }, receivers.get(leaver.id))
}

/** What follows when one is refused or taken back. */
export const failures: Partial<Record<ApprovalKind, Outcome>> = { finance_approve_wage: reopenSalaries }

/** What follows when an application is agreed to. */
export const outcomes: Record<ApprovalKind, Outcome> = {
  project_approve_accept: ofCase((each, { form }, { firm }) => {
    each.status = Accepted
    fileEngagement(firm, each, form as AcceptApproval)
  }),
  project_approve_change: ofCase(changeCase),
  project_approve_unwind_refund_revoke: ofCase(unwindCase),
  project_approve_derate: ofCase(unwindCase),
  project_approve_renewal: ofCase(renewCase),
  project_approve_end_step: ofCase((each, _, { firm }) => {
    // Closes the first stage that is under way, and no more than that one. A case without such a
    // stage stays as it is.
    const current = stagesOf(firm, each).find(({ status }) => status === stageStatus.underWay)
    if (current) current.status = stageStatus.over
  }),
  project_approve_postpone: nothing,
  project_approve_end: ofCase((each, _, { firm }) => endCase(firm, each, Ended)),
  project_approve_archive: ofCase((each, { form }) =>
    Object.assign(each, {
      status: Archived,
      archive_time: today(),
      dossier: (form as ArchiveApproval).attachments_info,
    }),
  ),
  project_approve_bid: nothing,
  project_approve_bid_end: nothing,
  project_approve_consociation: nothing,
  // The remark is the application's.
  project_approve_consociation_change: ofCooperation<'project_approve_consociation_change'>(
    (cooperation, sent, firm) =>
      fillCooperation(firm, cooperation, { ...sent, remark: cooperation.remark }, sent.new_contract),
  ),
  project_approve_consociation_renewal: ofCooperation<'project_approve_consociation_renewal'>(
    (cooperation, { end_time, new_contract }) => {
      // The start stays and only the end moves: ['2031-01-01', '2032-01-01'] with an end_time of
      // '2033-01-01' becomes ['2031-01-01', '2033-01-01'].
      cooperation.start_end_time = [cooperation.start_end_time[0], textOf(end_time)]
      cooperation.contract = new_contract as Cooperation['contract']
    },
  ),
  project_approve_consociation_end: ofCooperation((cooperation) => (cooperation.isOver = true)),
  archive_borrow_request: ({ firm }, approval) => lendOnPaper(firm, approval),
  doc_approve_stamp: nothing,
  doc_approve_change: replaceDocuments,
  doc_approve_revoke: voidDocuments,
  approve_notice: publish,
  plan_approve: nothing,
  normal_approve_reimburse: ({ firm }, approval) => payClaim(firm, approval),
  normal_approve_payout: nothing,
  normal_approve_borrow: nothing,
  normal_approve_linkuan: nothing,
  normal_approve_claim: nothing,
  // A claim can name it from now on.
  normal_approve_purchase({ firm, me: { lawfirm_id } }, { form }) {
    const { body } = form as ApprovalWith<PurchaseBody>
    // Each row becomes a plan with an id of its own, so two rows of the same name stay two plans.
    // An empty list adds none.
    for (const { name: consumable_name, num, unit_text } of body.fee_info!)
      firm.purchasePlans.push({ id: nextId(), lawfirm_id, consumable_name, num, unit_text })
  },
  normal_approve_maintain({ firm }, { sent }) {
    const { son_type, property_info_id }: SentFor<'normal_approve_maintain'> = sent!
    // With any other son_type the application leaves the asset untouched.
    if (Number(son_type) === scrapping) rowOf(firm.assets, property_info_id).isScrapped = true
  },
  finance_approve_wage: nothing,
  personnel_approve_entry: nothing,
  personnel_approve_worker: nothing,
  personnel_approve_leave: resign,
  personnel_approve_transfer: nothing,
  personnel_approve_transfer_salary: nothing,
  personnel_approve_recruitment: nothing,
}
