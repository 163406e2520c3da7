import type { FlowStep } from '../../src/api/flow.ts'
import { refuse } from '../answer.ts'
import { approverOf } from '../approvals.ts'
import { rowOf, type Calls } from '../area.ts'
import { logActivity } from '../cases.ts'
import type { Firm } from '../firm.ts'
import type { Approval } from '../seed/approvals.ts'
import type { Person } from '../seed/people.ts'

const withdrawn = 3

/** What a step shows of an approval that is over, by the approval's status. */
const outcome: Record<number, number | undefined> = { 2: 2, [-1]: -1 }

/** Nobody has to decide any more, and a case stands where it stood before. */
function withdraw(firm: Firm, me: Person, approval: Approval) {
  approval.status = withdrawn
  approval.received = []
  firm.todos = firm.todos.filter(
    ({ type_code, relate_id }) => type_code !== approval.todo_type || relate_id !== approval.id,
  )
  const project = firm.cases.find(({ id }) => id === approval.project_id)
  if (!project) return
  project.status = approval.project_status
  logActivity(firm, me, project.id, { title: `撤销了${approval.type_text}申请` })
}

const step = (type: number, stepname: string, people: Person[], operate_type = 0): FlowStep => ({
  type,
  stepname,
  operate_type,
  name: people.map(({ name }) => name),
  admin_info: [],
})

/** Who a new application goes to; a conflict of interest is looked into before. */
function preview(firm: Firm, me: Person, hasClash: boolean): FlowStep[] {
  const partners = firm.people.filter(
    ({ lawfirm_id, duty_level, id }) => lawfirm_id === me.lawfirm_id && duty_level === 2 && id !== me.id,
  )
  const office = firm.people.filter(
    ({ lawfirm_id, duty_name }) => lawfirm_id === me.lawfirm_id && duty_name.startsWith('行政'),
  )
  return [
    step(0, '发起申请', [me]),
    ...(hasClash ? [step(2, '利益冲突审查', partners.slice(0, 2))] : []),
    step(0, '主任审批', [approverOf(firm, me)]),
    step(3, '备案', office),
  ]
}

/** How far an application has come. */
function progress(firm: Firm, { admin_id, create_time, status, received }: Approval): FlowStep[] {
  const applicant = rowOf(firm.people, admin_id)
  const [start, ...rest] = preview(firm, applicant, false)
  const { name, gender } = applicant
  const entry = { name, gender, operate_type: 2, complete_time: create_time, comment: '', doc_list: [] }
  const deciding = firm.people.filter(({ id }) => received.includes(id))
  const [decision, ...copies] = rest
  return [
    { ...start, operate_type: 2, admin_info: [entry] },
    deciding.length
      ? step(0, decision.stepname, deciding, 1)
      : { ...decision, operate_type: outcome[status] ?? 0 },
    ...copies,
  ]
}

export const calls: Calls = {
  '/api/flow/get_flow_content'({ id, has_clash }, { firm, me }) {
    if (!id) return preview(firm, me, Number(has_clash) === 1)
    const approval = rowOf(firm.approvals, id)
    const applicant = rowOf(firm.people, approval.admin_id)
    return applicant.lawfirm_id === me.lawfirm_id ? progress(firm, approval) : refuse('您无权查看该审批')
  },
  '/api/flow/cancel'({ id, approve_type }, { firm, me }) {
    const approval = rowOf(firm.approvals, id)
    if (approval.approve_type !== approve_type) refuse('该审批不存在')
    if (approval.admin_id !== me.id) refuse('只有申请人可以撤销审批')
    if (approval.status !== 1) refuse('该审批已处理，无法撤销')
    withdraw(firm, me, approval)
  },
}
