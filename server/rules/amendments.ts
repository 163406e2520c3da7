/*
 * Logs what changes in a case, in the words that people read. A case's form becomes a set of
 * labelled values, two such sets are compared field by field, and each difference yields a change
 * with both its sides. An edit has to run inside amend, which reads the form before and after it
 * and stores the differences. Because displayed values are compared and not the raw ones, a field
 * whose row is null, or an edit that reads the same as before, leaves no entry.
 */
import dayjs from 'dayjs'
import { PROJECT_ROLE_TYPE_ENUM } from '../../src/api/case-enums.ts'
import type { CaseFormData, TeamMemberData } from '../../src/api/case-form-record.ts'
import type { CaseContact, LitigationClientRow } from '../../src/api/case-parties-record.ts'
import type { CaseChange } from '../../src/api/case-record.ts'
import { listOf, numbersOf, records, remove, rowOf, textOf, timeText } from '../area.ts'
import { editInfo, memberData, type SentCase } from './case-edit-info.ts'
import type { Firm } from '../firm.ts'
import { labelOf, leavesOf, nameOf } from './options.ts'
import type { CaseAmendment } from '../records/amendments.ts'
import type { Case } from '../records/cases.ts'

const { LeadLawyer, CoCounseL } = PROJECT_ROLE_TYPE_ENUM

/**
 * The order counts: changesBetween takes a row apart by position and reads the new value at index
 * 3.
 */
type Shown = [
  type: CaseAmendment['type'],
  kind: CaseAmendment['kind'],
  label: string,
  value: CaseAmendment['before'],
]

/**
 * Compares lists and objects by content, which === would not do. Order matters too: the same names
 * in another order count as a change.
 */
const isSame = (one: unknown, other: unknown) => JSON.stringify(one) === JSON.stringify(other)

/** Who leads comes first, as in the case itself. */
function membersIn(firm: Firm, list: unknown) {
  // Ids and the mandate may arrive as strings from a sent form, so they are made numbers before
  // the names are looked up.
  const team = records<TeamMemberData>(list).map(({ admin_id, project_role_ids, mandate }) =>
    memberData(firm, {
      admin_id: Number(admin_id),
      roles: numbersOf(project_role_ids),
      mandate: Number(mandate),
    }),
  )
  const leads = ({ project_role_ids }: TeamMemberData) => project_role_ids.includes(LeadLawyer)
  // Filtering twice keeps the order within both groups: A, lead B, C becomes B, A, C. Moving the
  // lead lawyer about in the form therefore does not read as a change.
  return [...team.filter(leads), ...team.filter((member) => !leads(member))]
}

/**
 * What people read of each field of a case's form; nothing of what is told elsewhere or only serves the form. Its keys are
 * also what a case keeps of its form (`keptPart`), so each field always has a row.
 */
export function shownOf(firm: Firm, form: SentCase): Record<keyof CaseFormData, Shown | null> {
  const { caseFormOptions, clientContacts, clients } = firm
  const category = Number(form.category_id)
  // A category without steps gives an empty list, so the current stage reads as an empty text
  // instead of failing.
  const steps = firm.agencySteps[category] ?? []
  const current = steps.find(({ code }) => code === Number(form.current_step))
  // A party's position is named from the children of the current step. The same lawsuit_position
  // may thus read differently once the case moves to another step, and then the parties show up as
  // changed as well.
  const parties = (list: unknown) =>
    records<LitigationClientRow>(list).map(({ id, lawsuit_position, relation }) => ({
      name: rowOf(clients, Number(id)).name,
      lawsuit_position_text: nameOf(current?.children ?? [], lawsuit_position),
      relation_text: nameOf(caseFormOptions.mandator_client_relation_list, relation),
    }))
  const mandators = records(form.mandator_client_list).map(({ id }) => Number(id))
  // The contact has to belong to one of the mandators in this same form. If its client is taken
  // out, the contact reads as empty even though its id is still sent.
  const contact = clientContacts.find(
    ({ id, client_id }) => mandators.includes(client_id) && id === Number(form.mandator_contact_client_id),
  )
  const team = membersIn(firm, form.admin_list)
  // A lead lawyer is an agent whether ticked or not; co-counsel is one only if agent_admin_ids has
  // the id. Other roles are left out even when ticked.
  const agents = team.filter(
    ({ admin_id, project_role_ids: roles }) =>
      roles.includes(LeadLawyer) ||
      (roles.includes(CoCounseL) && numbersOf(form.agent_admin_ids).includes(admin_id)),
  )
  return {
    category_id: ['base', 'text', '业务类型', labelOf(firm.caseTypes, category)],
    nature: ['base', 'text', '案件性质', nameOf(caseFormOptions.nature_list, form.nature)],
    bid_type: ['base', 'text', '委托类型', labelOf(caseFormOptions.bid_type, Number(form.bid_type))],
    agent_name: ['base', 'text', '指派机构', textOf(form.agent_name)],
    category_ids: [
      'base',
      'text',
      '案由',
      numbersOf(form.category_ids).map((cause) => labelOf(firm.causes[category] ?? [], cause)),
    ],
    content: ['base', 'text', '事由', textOf(form.content)],
    agency_steps: [
      'base',
      'text',
      '服务范围',
      steps.filter(({ code }) => numbersOf(form.agency_steps).includes(code)).map(({ name }) => name),
    ],
    current_step: ['base', 'text', '当前阶段', current?.name ?? ''],
    start_end_time: ['base', 'text', '服务期限', listOf(form.start_end_time).join(' 至 ')],
    mandator_contact_client_id: ['base', 'text', '委托方联系人', contact?.name ?? ''],
    address: ['base', 'text', '联系地址', textOf(form.address)],
    case_level: [
      'base',
      'text',
      '监管标签',
      leavesOf(firm.caseLevels)
        .filter(({ value }) => numbersOf(form.case_level).includes(value))
        .map(({ label }) => label),
    ],
    remark: ['base', 'text', '备注', textOf(form.remark)],
    admin_list: [
      'base',
      'lawyer',
      '承办律师',
      team.map(({ admin_name, role_data = [], mandate_text }) => ({
        name: `${admin_name}（${role_data.map(({ name }) => name).join('、')}）`,
        mandate_text,
      })),
    ],
    agent_admin_ids: ['base', 'text', '指派律师', agents.map(({ admin_name = '' }) => admin_name)],
    mandator_client_list: [
      'client',
      'text',
      '委托人',
      parties(form.mandator_client_list).map(({ name }) => name),
    ],
    contact_list: [
      'client',
      'text',
      '联系人',
      records<CaseContact>(form.contact_list).map(
        ({ name, mobile, is_main }) => `${name}${Number(is_main) ? '（主联系人）' : ''} ${mobile}`,
      ),
    ],
    client_list: ['client', 'client', '当事人', parties(form.client_list)],
    opposite_client_list: ['client', 'client', '其他当事人', parties(form.opposite_client_list)],
    mandator_client_same: null,
    is_non_natural_opposite: null,
    contractor: null,
    // The fee and the contract have blocks of their own.
    charge_type: null,
    pay_type: null,
    pay_mode_type: null,
    pay_mode: null,
    amount: null,
    receive_list: null,
    risk_type: null,
    risk_amount: null,
    refer_obj: null,
    risk_percent_info: null,
    is_norm: null,
    paper_copies: null,
    contract: null,
    attachments: null,
    attachments_info: null,
    formStatus: null,
    commit: null,
    order_id: null,
  }
}

type Change = Omit<CaseAmendment, 'project_id' | 'createtime'>

/** What reads otherwise once one form of a case has taken the other's place. */
export function changesBetween(firm: Firm, one: SentCase, other: SentCase): Change[] {
  // Rows are paired by index below. That works because shownOf lists its keys in one fixed order,
  // whatever the form holds.
  const [former, next] = [one, other].map((form) => Object.values(shownOf(firm, form)))
  return former.flatMap((shown, index) => {
    // Whether a row is null depends on the field and not on the form, so when this side has a row
    // the other has one too.
    if (!shown || isSame(shown, next[index])) return []
    const [type, kind, label, before] = shown
    return { type, kind, label, before, after: next[index]![3] }
  })
}

/** Both sides of a change, as the app reads them. */
export const sidesOf = ({ label, kind, before, after }: Change, create_time_text = ''): CaseChange[] =>
  [before, after].map((value, index) => ({
    label,
    type: index + 1,
    create_time_text,
    value,
    is_lawyer: kind === 'lawyer',
    is_client: kind === 'client',
  }))

/** Changes a case, and keeps what its form told before and after. */
export function amend(firm: Firm, each: Case, change: () => void) {
  // This has to be read before the edit runs, since afterwards the case holds only its new values.
  // If the edit throws, nothing gets logged.
  const former = editInfo(firm, each)
  change()
  const createtime = dayjs().unix()
  // Within one minute, A to B and then B to C leave a single entry from A to C, as only its after
  // is replaced. Going on from C back to A removes the entry, because nothing has changed in the
  // end. In a later minute the same steps each add an entry. The search runs from the end, where
  // the newest entry for that label stands.
  for (const changed of changesBetween(firm, former, editInfo(firm, each))) {
    const latest = firm.caseAmendments.findLast(
      ({ project_id, label }) => project_id === each.id && label === changed.label,
    )
    // The log tells the minute, so what changes again within one is a single change.
    if (!latest || timeText(latest.createtime) !== timeText(createtime))
      firm.caseAmendments.push({ project_id: each.id, createtime, ...changed })
    else if (isSame(latest.before, changed.after)) remove(firm.caseAmendments, latest)
    else latest.after = changed.after
  }
}
