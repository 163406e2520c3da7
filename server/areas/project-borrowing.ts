import type { ContractBorrowingRecord } from '../../src/api/approval-case-record.ts'
import { refuse } from '../answer.ts'
import { apply, headerOf } from '../rules/approvals.ts'
import { rowOf, type Calls } from '../area.ts'
import { caseFor } from '../rules/cases.ts'
import type { Firm } from '../firm.ts'
import { tell } from '../rules/notifications.ts'
import type { Person } from '../records/people.ts'
import { finishTodos } from '../rules/todos.ts'

function borrowingOf({ contractBorrowings }: Firm, { id: own }: Person, id: unknown) {
  const borrowing = rowOf(contractBorrowings, Number(id))
  const isConcerned = own === borrowing.admin_id || own === borrowing.keeper_id
  return isConcerned ? borrowing : refuse('您无权查看该借阅申请')
}

export const calls: Calls = {
  '/api/project/archive_borrow_for_app'({ id, type, remark, day }, caller) {
    const each = caseFor(caller.firm, caller.me, id, 'office_borrow')
    const sent = { id: each.id, type: Number(type), remark, day: Number(day) }
    apply(caller, { approve_type: 'archive_borrow_request', title: each.name, sent })
  },

  '/api/project/detail_borrow_contract'({ id }, { firm, me }) {
    const borrowing = borrowingOf(firm, me, id)
    return {
      header: headerOf(firm, borrowing),
      admin_name: rowOf(firm.people, borrowing.admin_id).name,
      list: borrowing.files,
      input: borrowing.keeper_id === me.id && borrowing.status === 1,
    } satisfies ContractBorrowingRecord
  },
  '/api/project/input_contract_borrow'({ id }, caller) {
    const { firm, me } = caller
    const borrowing = borrowingOf(firm, me, id)
    if (borrowing.keeper_id !== me.id || borrowing.status !== 1) refuse('该借阅已登记，请刷新后查看')
    borrowing.status = 2
    finishTodos(firm, borrowing, 'todo_archive_manger')
    tell(caller, borrowing.admin_id, {
      category: 'business',
      type_code: 'archive_borrow_agree_to_borrower',
      type_name: borrowing.type_text,
      title: `您借阅的文件已登记出借，请向${me.name}领取`,
      relate_id: borrowing.id,
    })
  },
}
