import dayjs from 'dayjs'
import { approverOf, officeOf } from './approvals.ts'
import { nextId, rowOf } from '../area.ts'
import { loan } from './cases.ts'
import type { Firm } from '../firm.ts'
import { addTodo } from './todos.ts'
import type { Approval } from '../records/approvals.ts'
import type { ContractBorrowing } from '../records/contract-borrowings.ts'

/** Once a loan on paper is agreed to, the archive's keeper hands the case's files out. */
export function lendOnPaper(firm: Firm, { admin_id, title, create_time, sent }: Approval) {
  if (sent?.type !== loan.onPaper) return
  const borrower = rowOf(firm.people, admin_id)
  const keeper = officeOf(firm, borrower).at(0) ?? approverOf(firm, borrower)
  const { dossier } = rowOf(firm.cases, Number(sent.id))
  const borrowing: ContractBorrowing = {
    id: nextId(),
    type_text: '档案借阅',
    title: `${borrower.name}申请借阅“${title}”的档案`,
    admin_id,
    create_time,
    status: 1,
    files: dossier ? [dossier] : [],
  }
  firm.contractBorrowings.push(borrowing)
  addTodo(firm, {
    person_id: keeper.id,
    type_code: 'todo_archive_manger',
    type_text: '审批',
    content: borrowing.title,
    relate_id: borrowing.id,
    end_time: dayjs().add(2, 'day').format('YYYY-MM-DD HH:mm'),
  })
}
