import { refuse } from '../answer.ts'
import type { Body, Calls, Handler } from '../area.ts'
import { filesById } from '../files.ts'
import type { Firm } from '../firm.ts'
import { day, staff, text } from '../rules/approval-forms/form.ts'
import { workerOf } from '../rules/approval-forms/personnel.ts'
import { apply, ownApplication } from '../rules/approvals.ts'
import { optionName } from '../rules/cases.ts'
import type { Person } from '../seed/people.ts'

type Kind = [
  todo_type: string,
  approve_type: string,
  type_text: string,
  title: (firm: Firm, me: Person, sent: Body) => string,
]

const submission =
  ([todo_type, approve_type, type_text, title]: Kind, isComplete: (sent: Body) => unknown): Handler =>
  (sent, { firm, me }) => {
    if (!isComplete(sent)) refuse('请填写完整')
    apply(firm, me, { todo_type, approve_type, type_text, title: title(firm, me, sent), sent })
  }

const worker: Kind = [
  'todo_worker_apply',
  'personnel_approve_worker',
  '转正申请',
  (_, { name }) => `${name}转正`,
]
const leave: Kind = ['todo_quit_apply', 'personnel_approve_leave', '离职审批', (_, { name }) => `${name}离职`]
const recruitment: Kind = [
  'todo_invite_apply',
  'personnel_approve_recruitment',
  '招聘申请',
  (firm, _, sent) =>
    `招聘${text(sent.recruit_num)}名${optionName(firm, 'establishment', Number(sent.recruit_organization_id))}`,
]

export const calls: Calls = {
  '/api/approve/apply_worker': (_, { firm, me }) => ({ ...workerOf(firm, me), start_time: day(0) }),
  '/api/approve/worker': submission(worker, ({ transfer_review }) => transfer_review),
  '/api/approve/detail_worker'({ id }, { firm, me }) {
    const { transfer_review, remark, start_time } = ownApplication(firm, me, id, worker[1]).sent
    return {
      ...workerOf(firm, me),
      transfer_review: text(transfer_review),
      remark: text(remark),
      start_time: text(start_time),
    }
  },

  '/api/approve/apply_leave_office': (_, { firm, me }) => staff(firm, me),
  '/api/approve/leave_office': submission(leave, ({ son_type, start_time }) => son_type && start_time),
  '/api/approve/detail_leave_office'({ id }, { firm, me }) {
    const { sent } = ownApplication(firm, me, id, leave[1])
    return {
      ...staff(firm, me),
      son_type: Number(sent.son_type),
      start_time: text(sent.start_time),
      remark: text(sent.remark),
      paper_copies: text(sent.paper_copies),
      attachments_info: filesById(firm, sent.attachments),
    }
  },

  '/api/approve/apply_recruitment': (_, { firm, me }) => staff(firm, me),
  '/api/approve/recruitment': submission(
    recruitment,
    ({ recruit_organization_id, recruit_num }) => recruit_organization_id && recruit_num,
  ),
  '/api/approve/detail_recruitment'({ id }, { firm, me }) {
    const { sent } = ownApplication(firm, me, id, recruitment[1])
    return {
      recruit_organization_id: Number(sent.recruit_organization_id),
      recruit_requirement: text(sent.recruit_requirement),
      recruit_num: text(sent.recruit_num),
      start_time: text(sent.start_time),
      remark: text(sent.remark),
    }
  },
}
