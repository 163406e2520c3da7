/*
 * Looks up cooperations, checks who may see them, and translates between the stored record and
 * what forms and approvals exchange. cooperationBody turns a stored record into its readable form,
 * and fillCooperation writes a sent form back into the record. cooperationChange sets the readable
 * form against a sent change, so both sides have to be worded alike to count as equal.
 */
import type { CooperationBody } from '../../src/api/approval-project-record.ts'
import type { SealedFile } from '../../src/api/approval-record.ts'
import type { CooperationChangeInfo } from '../../src/api/cooperation-record.ts'
import { yuan } from '../../src/utils/money.ts'
import { refuse } from '../answer.ts'
import { listOf, rowOf } from '../area.ts'
import { storedFile } from '../files.ts'
import type { Firm } from '../firm.ts'
import type { SentFor } from '../records/approvals.ts'
import type { Cooperation } from '../records/cooperations.ts'
import type { Person } from '../records/people.ts'
import { staff, text } from './approval-forms/form.ts'
import { filesOf } from './case-edit-info.ts'
import { optionName } from './cases.ts'
import { colleaguesOf, isHeadOf } from './organisation.ts'

/** A cooperation for its applicant, the person in charge and the heads of the firm. */
export function cooperationOf(firm: Firm, me: Person, id: unknown): Cooperation {
  const cooperation = rowOf(firm.cooperations, Number(id))
  const { admin_id, contractor } = cooperation
  // admin_id is the applicant and contractor the person in charge. The heads are looked up for the
  // applicant, not for the person in charge.
  return [admin_id, contractor].includes(me.id) || isHeadOf(firm, me, admin_id)
    ? cooperation
    : refuse('您无权查看该合作')
}

export const agreements = (firm: Firm, contract: unknown) =>
  filesOf(contract, ({ url }) => storedFile(firm, url)) as SealedFile[]

/** A cooperation as its approvals show it. */
export function cooperationBody(firm: Firm, cooperation: Cooperation): CooperationBody {
  // Whatever is not taken out here goes into the body through own, so a new field of the record
  // shows up there unless it is named in this line.
  const { contract, client_ids, start_end_time, admin_id, isOver, ...own } = cooperation
  const [start_time, end_time] = start_end_time
  const client_list = client_ids.map((id) => ({ id, name: rowOf(firm.clients, id).name }))
  // admin_name, gender and department in the body are those of the contractor, although the
  // record's admin_id is the applicant.
  const head = rowOf(firm.people, own.contractor)
  return {
    ...own,
    bid_type_text: optionName(firm, 'cooperation_type', own.bid_type),
    client_list,
    client_name: client_list.map(({ name }) => name).join('、'),
    start_time,
    end_time,
    admin_name: head.name,
    gender: head.gender,
    department_name: staff(firm, head).department_name,
  }
}

/** Takes over what its form has sent; a change names the person in charge only by name. */
export function fillCooperation(
  firm: Firm,
  cooperation: Cooperation,
  sent: SentFor<'project_approve_consociation' | 'project_approve_consociation_change'>,
  contract: unknown,
) {
  // The search covers the applicant's colleagues. An id decides if one is sent; otherwise the
  // first colleague with the sent name is taken.
  const head = colleaguesOf(firm, rowOf(firm.people, cooperation.admin_id)).find(({ id, name }) =>
    sent.contractor ? id === Number(sent.contractor) : name === sent.admin_name,
  )
  // The name is checked while the new values are gathered, before any of them is written. If no
  // colleague was found, the former person in charge stays.
  Object.assign(cooperation, {
    name: text(sent.name) || refuse('请输入合作事项'),
    digest: text(sent.digest),
    start_end_time: listOf(sent.start_end_time).map(String),
    amount: text(sent.amount),
    contractor: head?.id ?? cooperation.contractor,
    remark: text(sent.remark),
    contract,
  })
}

/** What a change would alter, before and after. */
export function cooperationChange(
  firm: Firm,
  cooperation: Cooperation,
  sent: SentFor<'project_approve_consociation_change'>,
): CooperationChangeInfo {
  const { name, digest, start_time, end_time, amount, admin_name } = cooperationBody(firm, cooperation)
  // Term and fee are put into the same wording on both sides, because the comparison below is a
  // strict one of the finished texts.
  const values: [label: string, before: unknown, after: unknown][] = [
    ['合作项目', name, sent.name],
    ['合作内容', digest, sent.digest],
    ['起止日期', `${start_time} 至 ${end_time}`, listOf(sent.start_end_time).join(' 至 ')],
    ['合作费用', yuan(amount), yuan(text(sent.amount))],
    ['负责人', admin_name, sent.admin_name],
  ]
  // Each altered value gives two entries with the same label, type 1 for before and type 2 for
  // after. If only the fee changes, the list has two entries; if nothing does, it is empty.
  return {
    list: values
      .filter(([, before, after]) => before !== after)
      .flatMap(([label, ...sides]) =>
        sides.map((value, index) => ({ type: index + 1, label, value: text(value) })),
      ),
    contract_info: agreements(firm, cooperation.contract),
    new_contract_info: agreements(firm, sent.new_contract),
  }
}
