/*
 * Handles a cooperation from its draft through change and renewal to its end. Each submitting call
 * checks its own required fields and then goes through applyFor, which refuses a cooperation that
 * is over and starts the approval with apply. The remaining calls supply the forms and the detail
 * page with the cooperation's present or applied values.
 */
import type { CooperationChange } from '../../src/api/cooperation-record.ts'
import { refuse } from '../answer.ts'
import { listOf, type Caller, type Calls } from '../area.ts'
import { text } from '../rules/approval-forms/form.ts'
import { apply, ownApplication, ownDraft } from '../rules/approvals.ts'
import { hasClash } from '../rules/clashes.ts'
import {
  agreements,
  cooperationBody,
  cooperationChange,
  cooperationOf,
  fillCooperation,
} from '../rules/cooperations.ts'
import type { SentFor } from '../records/approvals.ts'

const setUp = 'project_approve_consociation'
/**
 * Spells out four approval kinds: the bare name and the three with a suffix. This works because
 * setUp is a const with a literal type.
 */
type CooperationKind = `${typeof setUp}${'' | '_change' | '_renewal' | '_end'}`

/** Starts an approval about a cooperation for which something can still be applied. */
function applyFor(caller: Caller, approve_type: CooperationKind, { id, ...sent }: SentFor<CooperationKind>) {
  const { firm, me } = caller
  const { isOver, name, client_ids } = cooperationOf(firm, me, id)
  if (isOver) refuse('该合作已终止')
  // Only a first application and a change are checked for clashes. For a renewal or an end the &&
  // below passes false without running hasClash.
  const isReviewed = approve_type === setUp || approve_type === 'project_approve_consociation_change'
  // The approval stores the cooperation's id as project_id, and id is left out of sent. The title
  // and the clients checked come from the cooperation, not from the request.
  apply(
    caller,
    { approve_type, title: name, project_id: Number(id), sent },
    isReviewed && hasClash(firm, me, { client_ids }),
  )
}

/**
 * Refuses an empty list of agreements; void discards the length so the function returns nothing.
 */
const needsAgreement = (new_contract: unknown) =>
  void (listOf(new_contract).length || refuse('请上传合作协议'))

export const calls: Calls = {
  '/api/project/edit_consociation_info'({ id }, { firm, me }) {
    const cooperation = ownDraft(firm, me, cooperationOf(firm, me, id), setUp)
    // The separate start and end times are dropped in favour of the cooperation's own
    // start_end_time. The fields listed after the spread replace any of the same name in body.
    const { start_time, end_time, ...body } = cooperationBody(firm, cooperation)
    const { name, digest, amount, client_ids, start_end_time, contract, remark } = cooperation
    return {
      ...body,
      name,
      digest,
      amount,
      client_ids,
      start_end_time,
      remark,
      admin_name: text(body.admin_name),
      contract_info: agreements(firm, contract),
    }
  },
  '/api/project/edit_consociation'(sent, caller) {
    const { firm, me } = caller
    const draft = ownDraft(firm, me, cooperationOf(firm, me, sent.id), setUp)
    // The draft must be filled before applyFor, which looks the cooperation up again and takes its
    // name and client_ids from there.
    fillCooperation(firm, draft, sent, sent.contract_info)
    applyFor(caller, setUp, sent)
  },

  '/api/project/apply_consociation_change'({ id }, { firm, me }) {
    const { amount, contract } = cooperationOf(firm, me, id)
    return { amount, contract_info: agreements(firm, contract) }
  },
  '/api/project/get_consociation_change_info': ({ id, ...sent }, { firm, me }) =>
    cooperationChange(firm, cooperationOf(firm, me, id), sent),
  '/api/project/detail_change_consociation'({ id }, { firm, me }) {
    const { sent } = ownApplication(firm, me, id, 'project_approve_consociation_change')
    // The agreement and the remark are taken out so that change_data carries only the remaining
    // fields sent.
    const { new_contract, remark, ...change_data } = sent
    return { change_data: change_data as CooperationChange }
  },
  '/api/project/change_consociation'(sent, caller) {
    needsAgreement(sent.new_contract)
    applyFor(caller, 'project_approve_consociation_change', sent)
  },

  '/api/project/consociation_renewal'(sent, caller) {
    // Both checks come before applyFor, so an incomplete renewal starts no approval.
    if (!sent.end_time) refuse('续约时间不能为空')
    needsAgreement(sent.new_contract)
    applyFor(caller, 'project_approve_consociation_renewal', sent)
  },
  '/api/project/consociation_end'(sent, caller) {
    // Ending needs a reason but, unlike a change or renewal, no uploaded agreement.
    if (!sent.revoke_reason) refuse('终止原因不能为空')
    applyFor(caller, 'project_approve_consociation_end', sent)
  },
}
