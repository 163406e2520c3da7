/*
 * Builds the data with which the form of a case is opened again, along with helpers for fee terms,
 * team members and files. The base is the stored form or, where a case has none, one worked out
 * from the fields of the case. Over that go the contacts and lawsuit positions held in the firm's
 * own lists, and last the fields that the case itself holds, so the later source wins. The code
 * here assigns nothing to the firm or the case.
 */
import type {
  CaseEditInfo,
  CaseFile,
  CaseFormData,
  FeeSectionData,
  TeamMemberData,
} from '../../src/api/case-form-record.ts'
import type { LitigationClientRow } from '../../src/api/case-parties-record.ts'
import {
  CATEGORY_ENUM,
  CHARGE_TYPE,
  ENTRUST_TYPE_ENUM,
  lawsuits,
  MADDATOR_CLIENT_RELATION_LIST,
  PAY_MODE_TYPE_ENUM,
  PROJECT_ROLE_TYPE_ENUM,
  TYPE_AND_PAY_TYPE,
} from '../../src/api/case-enums.ts'
import { records, rowOf, type Body, type SentTo } from '../area.ts'
import { clientIdsOf, currentStage, stagesOf } from './cases.ts'
import { clientRow } from './clients.ts'
import { storedFile } from '../files.ts'
import type { Firm } from '../firm.ts'
import { unusualFees, type Case, type CaseMember } from '../records/cases.ts'

const { Contractor } = PROJECT_ROLE_TYPE_ENUM
const { Oneself, Other } = MADDATOR_CLIENT_RELATION_LIST

/** The form of a case, with as much of it as is filled in. */
export type SentCase = SentTo<'/api/project/add' | '/api/project/edit'>

/**
 * Besides choosing what feePart copies, this list tells setFee in case-form.ts which old terms to
 * drop before new ones go in. A fee field missing here would survive from the former terms. The
 * compiler rejects a name that FeeSectionData lacks, but does not notice one that was left out.
 */
export const feeFields = [
  'charge_type',
  'pay_type',
  'pay_mode_type',
  'pay_mode',
  'amount',
  'receive_list',
  'risk_type',
  'risk_amount',
  'refer_obj',
  'risk_percent_info',
] as const satisfies (keyof FeeSectionData)[]

/**
 * Tests for presence, not for truth: a field sent as null, 0 or '' is copied, while an absent one
 * gives no key at all. Spreading the result over other data therefore never overwrites a value
 * with undefined for lack of a field.
 */
export const pickFrom = (body: Body, fields: readonly string[]) =>
  Object.fromEntries(fields.filter((name) => name in body).map((name) => [name, body[name]]))

/** The terms of the fee. */
export const feePart = (body: Body): Partial<FeeSectionData> => pickFrom(body, feeFields)

/**
 * Joins a stored team member with the person's name and picture and with the firm's lists of roles
 * and mandates. A mandate of 0 becomes null, and a code that is not in the list gives an empty
 * text.
 */
export function memberData(
  { people, options }: Firm,
  { admin_id, roles, mandate }: CaseMember,
): TeamMemberData {
  const { name, avatar } = rowOf(people, admin_id)
  return {
    admin_id,
    admin_name: name,
    avatar,
    project_role_ids: roles,
    role_data: options.project_role_list.filter(({ code }) => roles.includes(code)),
    mandate: mandate || null,
    mandate_text: options.mandate_list.find(({ code }) => code === mandate)?.name ?? '',
  }
}

/** Larger fees come in two instalments. */
export const instalmentsOf = ({ amount }: Pick<Case, 'amount'>) =>
  (amount > 70_000 ? [60, 40] : [100]).map((percent) => (amount * percent) / 100)

/** A code of nature_list. */
const publicProsecution = 1

/** What the form of a case would hold that was registered before there was one. */
function formerForm(firm: Firm, each: Case): Partial<CaseFormData> {
  // The stages must not be empty for a lawsuit, since the first one supplies current_step below.
  const stages = stagesOf(firm, each)
  const rows = (ids: number[]) => ids.map((id) => clientRow(firm, rowOf(firm.clients, id)))
  const clients = rows(each.client_ids)
  const opposites = rows(each.opposite_client_ids)
  const isLawsuit = lawsuits.includes(each.category_id)
  // Exactly 70,000 is still a single payment; 80,000 gives 48,000 and 32,000, and with them the
  // Staging way of payment and a receive_list in place of an amount.
  const instalments = instalmentsOf(each)
  const isEntrusted = each.bid_type === ENTRUST_TYPE_ENUM.Entrust
  const isBankruptcy = each.category_id === CATEGORY_ENUM.BankruptcyAdministration
  const mandators = rows(each.mandator_ids)
  // Without a mandator both this id and the relation below are null, and mandator_client_same then
  // comes out as 1, because only Other makes it 0.
  const [mandator_id = null] = each.mandator_ids
  const relation = mandator_id && (each.client_ids.includes(mandator_id) ? Oneself : Other)
  // The contact is the first one on record for the first mandator. Without one, the contact id and
  // address stay undefined.
  const contact = firm.clientContacts.find(({ client_id }) => client_id === mandators[0]?.id)
  // The order of the spreads matters. The unusual fees replace the computed terms, but
  // pay_mode_type comes after them and stays Cash. Outside lawsuits client_list is set only when
  // there is no mandator; in a lawsuit the last spread sets it either way, with the mandator and
  // the relation added to each client.
  return {
    nature: each.category_id === CATEGORY_ENUM.Criminal ? publicProsecution : null,
    agent_name: isEntrusted ? '' : '杭州市云畈区法律援助中心',
    agent_admin_ids: [each.team[0].admin_id],
    charge_type: CHARGE_TYPE.Quota,
    ...(instalments.length > 1
      ? { pay_type: TYPE_AND_PAY_TYPE.Staging, receive_list: instalments.map((amount) => ({ amount })) }
      : { pay_type: TYPE_AND_PAY_TYPE.Disposable, amount: each.amount }),
    ...(unusualFees[each.id] as Partial<CaseFormData>),
    pay_mode_type: PAY_MODE_TYPE_ENUM.Cash,
    is_norm: 1,
    paper_copies: 2,
    mandator_client_list: mandators,
    is_non_natural_opposite: opposites.length || !(isLawsuit || isBankruptcy) ? 0 : 1,
    opposite_client_list: isLawsuit
      ? opposites.map(({ id, name }) => ({ id, name, lawsuit_position: null }))
      : opposites,
    ...(!mandators.length && { client_list: clients }),
    ...(isLawsuit
      ? {
          agency_steps: stages.map(({ step }) => step),
          current_step: stages[0].step,
          mandator_client_same: relation === Other ? 0 : 1,
          client_list: clients.map((client): LitigationClientRow => ({
            ...client,
            mandator_id,
            relation,
            lawsuit_position: null,
          })),
        }
      : { mandator_contact_client_id: contact?.id, address: contact?.address }),
  }
}

/**
 * A stored form is taken whole. Fields missing from it are not filled in from the derived form.
 */
export const formIn = (firm: Firm, each: Case): Partial<CaseFormData> => each.form ?? formerForm(firm, each)

/** A case that was assigned may have no client, and then whoever assigned it pays. */
export function payerOf(firm: Firm, each: Case): string {
  const [id] = clientIdsOf(each)
  return id ? rowOf(firm.clients, id).name : (formIn(firm, each).agent_name ?? '')
}

/** What the case's own pages change too: its contacts, its stage and the positions of its parties. */
function livePart(firm: Firm, each: Case, form: Partial<CaseFormData>): Partial<CaseFormData> {
  // The defaults let a form without these lists pass through the mapping below as if they were
  // empty.
  const { client_list = [], opposite_client_list = [] } = form
  const stage = currentStage(stagesOf(firm, each))
  // The position comes from the current stage, looked up by the party's id, and replaces whatever
  // the form had. A party without an entry, or with 0, gets null.
  const placed = <Party extends { id: number | null }>(party: Party) => ({
    ...party,
    lawsuit_position: stage?.positions[party.id!] || null,
  })
  // The firm's contacts replace the form's contact_list even when there are none. The lists of
  // parties are overlaid only when there is a current stage; otherwise the spread adds nothing and
  // the form's own lists remain.
  return {
    contact_list: firm.caseContacts
      .filter(({ project_id }) => project_id === each.id)
      .map(({ name, mobile, is_main }) => ({ name, mobile, is_main })),
    ...(stage && {
      current_step: stage.step,
      client_list: client_list.map(placed),
      opposite_client_list: opposite_client_list.map(placed),
    }),
  }
}

/** Stored files as an upload list shows them; the form sends only where they are. */
export const filesOf = (entries: unknown, find: (entry: Body) => CaseFile | undefined) =>
  records(entries).flatMap((entry) => {
    // An entry whose file is not found disappears, as flatMap flattens the empty array away. The
    // number of copies comes from the entry: '3' becomes 3, while 0 or text that is no number
    // becomes ''.
    const file = find(entry)
    return file ? { ...file, paper_copies: Number(entry.paper_copies) || ('' as const) } : []
  })

/** A case as its form takes it up again. */
export function editInfo(firm: Firm, each: Case): CaseEditInfo {
  const { id, status, category_id, category_ids, bid_type, case_levels, content, start_end_time } = each
  // Read once and used three times: as the base of the result, as the input of livePart, and for
  // the contract and attachments, which are resolved into full file records at the end.
  const form = formIn(firm, each)
  return {
    nature: null,
    agent_name: '',
    is_norm: null,
    agent_admin_ids: [],
    ...form,
    ...livePart(firm, each, form),
    id,
    order_id: firm.orders.find(({ project_id }) => project_id === id)?.id,
    status,
    category_id,
    category_ids,
    bid_type,
    case_level: case_levels,
    content,
    start_end_time,
    remark: each.contract_remark,
    admin_list: each.team.map((member) => memberData(firm, member)),
    contractor: each.team.find(({ roles }) => roles.includes(Contractor))?.admin_id ?? null,
    contract_info: filesOf(form.contract, ({ url }) => storedFile(firm, url)),
    attachments_info: filesOf(form.attachments, (entry) =>
      firm.files.find((file) => file.id === Number(entry.id)),
    ),
  }
}
