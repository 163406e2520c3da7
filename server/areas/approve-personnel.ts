/*
 * Files applications for becoming a regular employee, leaving and recruiting, and hands an
 * applicant his own application back to fill in again. Each kind has a call that prepares the
 * form, one that checks and files it through apply, and one that reads what was sent through
 * ownApplication. Leaving asks for more: checkReceivers has to find a colleague for each duty
 * before the application is filed.
 */
import { refuse } from '../answer.ts'
import { records, type Calls } from '../area.ts'
import { filesById } from '../files.ts'
import type { Firm } from '../firm.ts'
import { day, staff, text } from '../rules/approval-forms/form.ts'
import { dutiesOf, workerOf } from '../rules/approval-forms/personnel.ts'
import { apply, ownApplication } from '../rules/approvals.ts'
import { optionName } from '../rules/cases.ts'
import { colleagueOf } from '../rules/organisation.ts'
import type { Person } from '../records/people.ts'

const missing = '请填写完整'

/** Everything that somebody does goes to a colleague. */
function checkReceivers(firm: Firm, me: Person, fee_info: unknown) {
  // Keys are made numbers because duties have numeric ids, while the form may send text. Where an
  // id comes twice, the last uid counts.
  const receivers = new Map(records(fee_info).map(({ id, uid }) => [Number(id), uid]))
  // Goes through the duties themselves, not the entries sent: a duty left out is refused, and an
  // entry that matches no duty is ignored.
  for (const { id } of dutiesOf(firm, me)) {
    const receiver = colleagueOf(firm, me, receivers.get(id) ?? refuse('请选择接收人'))
    if (receiver.id === me.id) refuse('不能将工作交接给自己')
    // The duty with the person's own id stands for his cases and orders, which a lawyer can hand
    // only to a lawyer. Other duties may go to any colleague but himself.
    if (id === me.id && me.is_lawyer && !receiver.is_lawyer) refuse('您承办的案件和订单只能交接给律师')
  }
}

export const calls: Calls = {
  '/api/approve/apply_worker': (_, { firm, me }) => ({ ...workerOf(firm, me), start_time: day(0) }),
  '/api/approve/worker'(sent, caller) {
    if (!sent.transfer_review) refuse(missing)
    apply(caller, { approve_type: 'personnel_approve_worker', title: `${caller.me.name}转正`, sent })
  },
  '/api/approve/detail_worker'({ id }, { firm, me }) {
    const { sent } = ownApplication(firm, me, id, 'personnel_approve_worker')
    // The worker's details are those of today; the fields sent come later in the object and so
    // win, start_time among them.
    return {
      ...workerOf(firm, me),
      transfer_review: text(sent.transfer_review),
      remark: text(sent.remark),
      start_time: text(sent.start_time),
    }
  },

  '/api/approve/apply_leave_office': (_, { firm, me }) => staff(firm, me),
  '/api/approve/leave_office'(sent, caller) {
    if (!sent.son_type || !sent.start_time) refuse(missing)
    // Must stay before apply, or the application would be filed with duties nobody takes over.
    checkReceivers(caller.firm, caller.me, sent.fee_info)
    apply(caller, { approve_type: 'personnel_approve_leave', title: `${caller.me.name}离职`, sent })
  },
  '/api/approve/detail_leave_office'({ id }, { firm, me }) {
    const { sent } = ownApplication(firm, me, id, 'personnel_approve_leave')
    // What was sent is stored raw, so numbers and texts are brought into shape on the way out.
    return {
      ...staff(firm, me),
      son_type: Number(sent.son_type),
      start_time: text(sent.start_time),
      remark: text(sent.remark),
      paper_copies: text(sent.paper_copies),
      attachments_info: filesById(firm, sent.attachments),
      fee_info: records(sent.fee_info).map(({ id, uid }) => ({ id: Number(id), uid: Number(uid) })),
    }
  },

  '/api/approve/apply_recruitment': (_, { firm, me }) => staff(firm, me),
  '/api/approve/recruitment'(sent, caller) {
    const { recruit_organization_id, recruit_num } = sent
    if (!recruit_organization_id || !recruit_num) refuse(missing)
    const post = optionName(caller.firm, 'establishment', Number(recruit_organization_id))
    // For 2 people and a post named 律师 the title reads 招聘2名律师.
    const title = `招聘${text(recruit_num)}名${post}`
    apply(caller, { approve_type: 'personnel_approve_recruitment', title, sent })
  },
  '/api/approve/detail_recruitment'({ id }, { firm, me }) {
    const { sent } = ownApplication(firm, me, id, 'personnel_approve_recruitment')
    return {
      recruit_organization_id: Number(sent.recruit_organization_id),
      recruit_requirement: text(sent.recruit_requirement),
      recruit_num: text(sent.recruit_num),
      start_time: text(sent.start_time),
      remark: text(sent.remark),
    }
  },
}
