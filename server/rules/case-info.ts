/*
 * Assembles what a case page shows from the firm's records, without changing them. baseInfo is the
 * entry: it fetches the stages, contacts and form data of the case, then hands the form to the
 * helpers that pick the mandators and the correspondent. Mandators, clients and opposite parties
 * pass through the same lookup, so a position in the current stage is worked out alike for them.
 * Codes become readable text on the way, and most fields with nothing to show become null or an
 * empty string.
 */
import type { CaseBaseInfo, CaseParty, CaseRoleGroup } from '../../src/api/case-record.ts'
import { ENTRUST_TYPE_ENUM, lawsuits } from '../../src/api/case-enums.ts'
import type { CaseFormData } from '../../src/api/case-form-record.ts'
import { rowOf } from '../area.ts'
import { formIn } from './case-edit-info.ts'
import { currentStage, stagesOf } from './cases.ts'
import type { Firm } from '../firm.ts'
import { labelOf, nameOf } from './options.ts'
import type { Case } from '../records/cases.ts'
import { stageStatus } from '../records/lawsuit-stages.ts'

/**
 * A category without agency steps gives an empty list, so the parties of such a case simply have
 * no position text.
 */
const stepsOf = (firm: Firm, { category_id }: Case) => firm.agencySteps[category_id] ?? []

/** Parties by their ids, each with its position in the newest stage that has begun. */
function partiesOf(firm: Firm, each: Case, ids: number[]): CaseParty[] {
  // Without a current stage the step lookup finds nothing, positions stays empty and each party
  // gets an empty text. Otherwise two lookups follow: the stage's step gives the possible
  // positions, and the stage's own record by party id says which of them applies.
  const stage = currentStage(stagesOf(firm, each))
  const positions = stepsOf(firm, each).find(({ code }) => code === stage?.step)?.children ?? []
  return ids.map((id) => {
    const { name, type } = rowOf(firm.clients, id)
    const position = positions.find(({ code }) => code === stage?.positions[id])
    return { id, name, type, lawsuit_position_text: position?.name ?? '' }
  })
}

type Form = Partial<CaseFormData>

/** Who engages the firm, and whom he signs for. */
function mandatorsOf(firm: Firm, each: Case, { client_list, mandator_client_list = [] }: Form): CaseParty[] {
  // Rows without a mandator_id add no pair, and of two rows for the same mandator the later one
  // wins. The map only supplies relations; who is listed, and in which order, comes from
  // mandator_client_list.
  const relations = new Map(
    client_list?.flatMap((row) => ('mandator_id' in row ? [[row.mandator_id, row.relation]] : [])),
  )
  const ids = mandator_client_list.map(({ id }) => id)
  return partiesOf(firm, each, ids).map((party) => {
    const relation = relations.get(party.id)
    if (!relation) return party
    const relation_text = nameOf(firm.caseFormOptions.mandator_client_relation_list, relation)
    return { ...party, relation, relation_text }
  })
}

/**
 * Groups follow the order of project_role_list, and roles that nobody holds drop out. A member
 * with two roles appears in both groups, so the lists together can be longer than the team.
 */
export function roleGroups({ people, options }: Firm, { team }: Case): CaseRoleGroup[] {
  return options.project_role_list
    .map(({ code, name }) => ({
      project_role_name: name,
      list: team
        .filter(({ roles }) => roles.includes(code))
        .map(({ admin_id, mandate }) => {
          // Internship is told by the exact duty name, so renaming that duty would turn the flag
          // off.
          const person = rowOf(people, admin_id)
          return {
            id: admin_id,
            admin_id,
            name: person.name,
            gender: person.gender,
            is_lawyer: person.is_lawyer,
            is_internship: person.duty_name === '实习律师',
            mandate_text: nameOf(options.mandate_list, mandate),
          }
        }),
    }))
    .filter(({ list }) => list.length)
}

const hasAmendments = ({ caseAmendments }: Firm, { id }: Case, type: string) =>
  caseAmendments.some((each) => each.project_id === id && each.type === type)

/** To whom the firm writes about a case that is no lawsuit, unless a court or legal aid has assigned it. */
function correspondentOf({ clientContacts }: Firm, { category_id, bid_type }: Case, form: Form) {
  // Undefined here leaves name, address and email undefined in baseInfo. If the form names no
  // known contact, find gives undefined, whose spread adds nothing, and only the address from the
  // form remains.
  if (lawsuits.includes(category_id) || bid_type !== ENTRUST_TYPE_ENUM.Entrust) return undefined
  const contact = clientContacts.find(({ id }) => id === Number(form.mandator_contact_client_id))
  return { ...contact, address: form.address || null }
}

/** What a case is about, who entrusted it and who works on it. */
export function baseInfo(firm: Firm, each: Case): CaseBaseInfo {
  // Whether the category is a lawsuit decides between two fields: a lawsuit shows its
  // register_time and a null content, any other case the reverse.
  const { id, category_id, category_ids, start_end_time, register_time, content, bid_type } = each
  const isLawsuit = lawsuits.includes(category_id)
  const steps = stepsOf(firm, each)
  // Each step of a stage has to be among the steps of the case's category, or reading its name
  // throws.
  const stages = stagesOf(firm, each).map((stage) => ({
    ...stage,
    name: steps.find(({ code }) => code === stage.step)!.name,
  }))
  const contacts = firm.caseContacts.filter(({ project_id }) => project_id === id)
  const form = formIn(firm, each)
  const correspondent = correspondentOf(firm, each, form)
  const levels = firm.caseLevels.flatMap(({ children = [] }) => children)
  return {
    id,
    base_change_log: hasAmendments(firm, each, 'base'),
    client_change_log: hasAmendments(firm, each, 'client'),
    category_id,
    category_ids,
    accept_time: each.accept_time,
    bid_type_text: labelOf(firm.caseFormOptions.bid_type, bid_type),
    agent_name: form.agent_name || null,
    category_list:
      category_ids.map((cause) => labelOf(firm.causes[category_id] ?? [], cause)).join('、') || null,
    register_time: (isLawsuit && register_time) || null,
    start_case_time: each.accept_time,
    content: isLawsuit ? null : content || null,
    start_end_time: start_end_time.length ? start_end_time : null,
    mandator_contact_client_name: correspondent?.name,
    address: correspondent?.address,
    email: correspondent?.email,
    agency_step_list: stages.map(({ name }) => name),
    current_step_text: stages.find(({ status }) => status === stageStatus.underWay)?.name ?? '',
    case_level_list: levels.filter(({ value }) => each.case_levels.includes(value)).map(({ label }) => label),
    contract_remark: each.contract_remark,
    digest: each.digest,
    mandator_client_list: mandatorsOf(firm, each, form),
    client_list: partiesOf(firm, each, each.client_ids),
    opposite_client_list: partiesOf(firm, each, each.opposite_client_ids),
    contact_list: contacts.map(({ name }) => ({ name })),
    role_admin_list: roleGroups(firm, each),
  }
}
