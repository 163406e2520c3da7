/*
 * Fills the forms for accepting a case, postponing its papers and borrowing from the archive, and
 * holds the helpers that the other case forms share. caseOf finds the case of an approval; cardOf
 * and summary turn it into the parts that identify it. contractOf chooses between the applicant's
 * own files and the firm's standard contract, which it stores on the approval, so filling the form
 * again gives the same contract. Called without an approval, it makes a new one each time.
 */
import type {
  AcceptApproval,
  ArchiveBorrowBody,
  CaseCard,
  ClientInfo,
  PostponeBody,
} from '../../../src/api/approval-case-record.ts'
import type { ApprovalWith, LabelItem, SealedFile } from '../../../src/api/approval-record.ts'
import { refuse } from '../../answer.ts'
import { rowOf } from '../../area.ts'
import { editInfo, type SentCase } from '../case-edit-info.ts'
import { feeTerms } from '../case-fees.ts'
import { baseInfo } from '../case-info.ts'
import { loan, optionName } from '../cases.ts'
import { makeContract } from '../contract.ts'
import type { Firm } from '../../firm.ts'
import { nameOf } from '../options.ts'
import type { Approval } from '../../records/approvals.ts'
import type { Case } from '../../records/cases.ts'
import type { Person } from '../../records/people.ts'
import { text, type Filler } from './form.ts'

export const caseOf = ({ cases }: Firm, { project_id }: Approval) => rowOf(cases, project_id)

export const cardOf = (firm: Firm, { category_id, name, number }: Case): CaseCard => ({
  category_id,
  category_name: optionName(firm, 'case_type', category_id),
  name,
  number,
})

/** The files that are to be sealed. The firm's standard contract is made once for each application. */
export const contractOf = (
  firm: Firm,
  applicant: Person,
  form: SentCase,
  files: unknown,
  application: Pick<Approval, 'contract'> = {},
) =>
  Number(form.is_norm) === 1
    ? [
        {
          ...(application.contract ??= makeContract(firm, applicant, form)),
          paper_copies: Number(form.paper_copies),
        },
      ]
    : (files as SealedFile[])

/**
 * A case whose is_norm is missing is looked up under -1, finds no entry here, and gets the third
 * label in accept.
 */
const contractNames: Record<number, string> = { 0: '非标准合同', 1: '标准合同' }

const accept: Filler<AcceptApproval> = (firm, approval, applicant) => {
  const each = caseOf(firm, approval)
  const info = baseInfo(firm, each)
  const form = editInfo(firm, each)
  // Positions in the lawsuit are taken from the edit form and keyed by party id, both sides in one
  // map. Should an id stand in both lists, the opposite side's entry wins because it comes later.
  const positions = new Map(
    [...(form.client_list ?? []), ...(form.opposite_client_list ?? [])].map((party) => [
      party.id,
      'lawsuit_position' in party ? party.lawsuit_position : null,
    ]),
  )
  // Sets the position on the parties from baseInfo, replacing one they may already have. A party
  // that the edit form does not list gets undefined, and a missing list becomes an empty one.
  const placed = (parties: typeof info.client_list = []) =>
    parties.map((party) => ({ ...party, lawsuit_position: positions.get(party.id) }))
  // The order matters: fields named one by one come after the three spreads and override them,
  // which is how the placed parties replace those of info. The approval goes to contractOf so that
  // a standard contract is kept on it.
  return {
    ...info,
    ...cardOf(firm, each),
    ...feeTerms(firm, form),
    category_id: each.category_id,
    category_ids: each.category_ids,
    current_step: form.current_step ?? null,
    agency_steps: form.agency_steps ?? [],
    client_list: placed(info.client_list),
    mandator_client_list: info.mandator_client_list,
    opposite_client_list: placed(info.opposite_client_list),
    contract_info: contractOf(firm, applicant, { ...form }, form.contract_info, approval),
    contract_remark: each.contract_remark,
    is_norm_text: contractNames[form.is_norm ?? -1] ?? '指派文书',
    attachments_info: form.attachments_info as SealedFile[],
    remark: '',
  }
}

function labelsOf(firm: Firm, each: Case): LabelItem[] {
  const { accept_time, category_list, agency_step_list, case_level_list } = baseInfo(firm, each)
  const team = each.team.map(({ admin_id, mandate }) => ({
    name: rowOf(firm.people, admin_id).name,
    mandate_text: nameOf(firm.options.mandate_list, mandate),
  }))
  return [
    { field: 'accept_time', label: '登记日期', value: accept_time },
    { field: 'category_list', label: '案由', value: category_list },
    { field: 'agency_step_list', label: '服务范围', value: agency_step_list },
    { field: 'case_level_list', label: '监管标签', value: case_level_list },
    { field: 'project_role_name_list', label: '承办团队', value: team },
  ]
}

function clientsOf(firm: Firm, each: Case): ClientInfo {
  const { mandator_client_list = [], client_list = [], opposite_client_list = [] } = baseInfo(firm, each)
  // The set leaves the distinct relations in order. Three clients with relation A give A and no
  // others, so A is shown; A and B leave B in others, and the text is withheld. Without clients it
  // is undefined as well.
  const [relation, ...others] = new Set(mandator_client_list.map(({ relation_text }) => relation_text))
  return {
    list: [
      { field: 'mandator_client_list', label: '委托人', value: mandator_client_list },
      { field: 'client_list', label: '当事人', value: [...client_list, ...opposite_client_list] },
    ],
    // It is told of them all.
    mandator_client_relation_text: others.length ? undefined : relation,
  }
}

/**
 * Shared with the closing forms in case-ends.ts, so a field added here appears there too.
 */
export const summary = (firm: Firm, each: Case) => ({
  case_info: cardOf(firm, each),
  basic_info: labelsOf(firm, each),
  client_info: clientsOf(firm, each),
})

/**
 * Apart from the case summary, the values are fixed and do not depend on the approval.
 */
const postpone: Filler<ApprovalWith<PostponeBody>> = (firm, approval) => ({
  body: {
    ...summary(firm, caseOf(firm, approval)),
    postpone_count: 1,
    surplus_count: 2,
    report_expire_day: 15,
    remark: '客户尚未补齐证据原件',
  },
})

/**
 * Keyed by the loan codes; a code that is not listed here makes archiveBorrow refuse the request.
 */
const ways: Record<number, string> = { [loan.online]: '线上查看', [loan.onPaper]: '线下查看' }

/**
 * The case comes from the id in the sent body, not from project_id, so caseOf is not used and sent
 * must be present. Reason, way and days are checked in that order. A day of '3' becomes 3, while
 * '', '0' and text that is no number lead to refuse.
 */
const archiveBorrow: Filler<ApprovalWith<ArchiveBorrowBody>> = (firm, { sent }, { name: admin_name }) => ({
  body: {
    ...cardOf(firm, rowOf(firm.cases, Number(sent!.id))),
    admin_name,
    remark: text(sent!.remark) || refuse('借阅缘由不能为空'),
    type_text: ways[Number(sent!.type)] ?? refuse('请选择借阅方式'),
    day: Number(sent!.day) || refuse('请输入正确的借阅天数'),
  },
})

export const cases = {
  project_approve_accept: accept,
  project_approve_postpone: postpone,
  archive_borrow_request: archiveBorrow,
}
