import type { CooperationChange } from '../../src/api/cooperation-record.ts'
import { refuse } from '../answer.ts'
import { listOf, type Body, type Calls } from '../area.ts'
import type { Firm } from '../firm.ts'
import { text } from '../rules/approval-forms/form.ts'
import { ownApplication } from '../rules/approvals.ts'
import { hasClash } from '../rules/clashes.ts'
import { applyForCooperation } from '../rules/cooperation-applications.ts'
import {
  agreements,
  cooperationBody,
  cooperationChange,
  cooperationOf,
  fillCooperation,
} from '../rules/cooperations.ts'
import type { Cooperation } from '../seed/cooperations.ts'
import type { Person } from '../seed/people.ts'

/** A cooperation for which something can still be applied. */
function openCooperation(firm: Firm, me: Person, id: unknown): Cooperation {
  const cooperation = cooperationOf(firm, me, id)
  return cooperation.isOver ? refuse('该合作已终止') : cooperation
}

const needsAgreement = ({ new_contract }: Body) =>
  void (listOf(new_contract).length || refuse('请上传合作协议'))

export const calls: Calls = {
  '/api/project/edit_consociation_info'({ id }, { firm, me }) {
    const cooperation = cooperationOf(firm, me, id)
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
  '/api/project/edit_consociation'({ id, ...sent }, { firm, me }) {
    const cooperation = openCooperation(firm, me, id)
    fillCooperation(firm, cooperation, sent)
    const kind = {
      todo_type: 'todo_team_initiate_apply',
      approve_type: 'project_approve_consociation',
      type_text: '合作立项',
    }
    const { client_ids } = cooperation
    applyForCooperation(firm, me, cooperation, kind, sent, hasClash(firm, me, { client_ids }))
  },

  '/api/project/apply_consociation_change'({ id }, { firm, me }) {
    const { amount, contract } = cooperationOf(firm, me, id)
    return { amount, contract_info: agreements(firm, contract) }
  },
  '/api/project/get_consociation_change_info': ({ id, ...sent }, { firm, me }) =>
    cooperationChange(firm, cooperationOf(firm, me, id), sent),
  '/api/project/detail_change_consociation'({ id }, { firm, me }) {
    const { sent } = ownApplication(firm, me, id, 'project_approve_consociation_change')
    const { new_contract, remark, ...change_data } = sent
    return { change_data: change_data as CooperationChange }
  },
  '/api/project/change_consociation'({ id, ...sent }, { firm, me }) {
    const cooperation = openCooperation(firm, me, id)
    needsAgreement(sent)
    const kind = {
      todo_type: 'todo_teamwork_change',
      approve_type: 'project_approve_consociation_change',
      type_text: '合作变更',
    }
    const { client_ids } = cooperation
    applyForCooperation(firm, me, cooperation, kind, sent, hasClash(firm, me, { client_ids }))
  },

  '/api/project/consociation_renewal'({ id, ...sent }, { firm, me }) {
    if (!sent.end_time) refuse('续约时间不能为空')
    needsAgreement(sent)
    const kind = {
      todo_type: 'todo_team_contract_apply',
      approve_type: 'project_approve_consociation_renewal',
      type_text: '合作续约',
    }
    applyForCooperation(firm, me, openCooperation(firm, me, id), kind, sent)
  },
  '/api/project/consociation_end'({ id, ...sent }, { firm, me }) {
    if (!sent.revoke_reason) refuse('终止原因不能为空')
    const kind = {
      todo_type: 'todo_team_stop_apply',
      approve_type: 'project_approve_consociation_end',
      type_text: '合作终止',
    }
    applyForCooperation(firm, me, openCooperation(firm, me, id), kind, sent)
  },
}
