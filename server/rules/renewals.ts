import dayjs from 'dayjs'
import type { RenewalApproval } from '../../src/api/approval-case-record.ts'
import { ToDoStatus } from '../../src/api/to-do-record.ts'
import { PROJECT_ROLE_TYPE_ENUM } from '../../src/api/case-enums.ts'
import { sum } from '../../src/utils/money.ts'
import { amend } from './amendments.ts'
import { records, rowOf, type Caller } from '../area.ts'
import { booksOf, isByPercentage, paymentsOf } from './books.ts'
import { feePart } from './case-edit-info.ts'
import { setFee } from './case-form.ts'
import { setTeam, teamOf } from './case-teams.ts'
import { fileEngagement } from './engagements.ts'
import type { Firm } from '../firm.ts'
import type { Approval, SentFor } from '../records/approvals.ts'
import type { Case } from '../records/cases.ts'

const reminder = 'todo_contract_apply'

/** While a renewal is decided, the reminder of it leads to its approval. */
export function remindOfRenewal({ todos }: Firm, { id, name }: Case, approval: Approval) {
  for (const todo of todos) {
    if (todo.type_code !== reminder || todo.relate_id !== id || todo.finish_time) continue
    Object.assign(todo, {
      content: `${name}的续约正在审批`,
      relate_id: approval.id,
      status: ToDoStatus.InApproval,
    })
  }
}

/** The reminder is over with a renewal, and asks for another one when there is none. */
export function settleReminder({ todos }: Firm, { id, name }: Case, approval: Approval, isPassed: boolean) {
  for (const todo of todos) {
    if (todo.type_code !== reminder || todo.relate_id !== approval.id) continue
    if (isPassed) todo.finish_time = dayjs().format('YYYY-MM-DD HH:mm')
    else
      Object.assign(todo, {
        content: `${name}合同即将到期，请办理续约`,
        relate_id: id,
        status: ToDoStatus.Waiting,
      })
  }
}

/** The case goes on under the new terms. What the former ones asked for stays due, and is paid first. */
export function renewCase(each: Case, approval: Approval, caller: Caller) {
  const { firm } = caller
  const sent: SentFor<'project_approve_renewal'> = approval.sent!
  const { admin_list, contractor, start_end_time, is_norm, paper_copies, contract } = sent
  const me = rowOf(firm.people, approval.admin_id)
  const members = records(admin_list)
  // Whoever brought the case in need not work on it.
  const contractorOnly = { admin_id: contractor, project_role_ids: [PROJECT_ROLE_TYPE_ENUM.Contractor] }
  const isMember = !contractor || members.some((member) => member.admin_id === contractor)
  const team = teamOf(firm, me, isMember ? members : [...members, contractorOnly])
  // What came in for success was due as well.
  const due = isByPercentage(each) ? Math.max(each.amount, booksOf(firm, each).received) : each.amount
  for (const payment of paymentsOf(firm, each)) payment.isFormer = true
  amend(firm, each, () => {
    Object.assign(each, { start_end_time, former_fees: sum([each.former_fees, due]) })
    setFee(firm, each, feePart(sent), { is_norm, paper_copies, contract })
    setTeam({ ...caller, me }, each, team)
  })
  fileEngagement(firm, each, (approval.form as RenewalApproval).renewal_info)
}
