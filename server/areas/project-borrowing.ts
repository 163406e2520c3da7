/*
 * Covers two kinds of borrowing: a case from the archive, which becomes an application for
 * approval, and contract files, whose handing out is registered here. The second is steered by a
 * to-do: it gives access to the record, shows the button and is closed on registration.
 */
import type { ContractBorrowingRecord } from '../../src/api/approval-case-record.ts'
import { refuse } from '../answer.ts'
import { apply, headerOf } from '../rules/approvals.ts'
import { rowOf, type Calls } from '../area.ts'
import { caseFor } from '../rules/cases.ts'
import type { Firm } from '../firm.ts'
import { tell } from '../rules/notifications.ts'
import type { Person } from '../records/people.ts'
import { finishTodos, hasTodo, todosAbout } from '../rules/todos.ts'

const toHandOut = 'todo_archive_manger'

function borrowingOf(firm: Firm, me: Person, id: unknown) {
  const borrowing = rowOf(firm.contractBorrowings, Number(id))
  // Besides the borrower, whoever has a to-do of this kind about the record may see it.
  const isConcerned = me.id === borrowing.admin_id || todosAbout(firm, me, borrowing, toHandOut).length > 0
  return isConcerned ? borrowing : refuse('您无权查看该借阅申请')
}

export const calls: Calls = {
  '/api/project/archive_borrow_for_app'({ id, type, remark, day }, caller) {
    const each = caseFor(caller.firm, caller.me, id, 'office_borrow')
    // Built from the case found, not from the id as sent; type and day become numbers.
    const sent = { id: each.id, type: Number(type), remark, day: Number(day) }
    apply(caller, { approve_type: 'archive_borrow_request', title: each.name, sent })
  },

  '/api/project/detail_borrow_contract'({ id }, { firm, me }) {
    const borrowing = borrowingOf(firm, me, id)
    return {
      header: headerOf(firm, borrowing),
      admin_name: rowOf(firm.people, borrowing.admin_id).name,
      list: borrowing.files,
      input: hasTodo(firm, me, borrowing, toHandOut),
    } satisfies ContractBorrowingRecord
  },
  '/api/project/input_contract_borrow'({ id }, caller) {
    const { firm, me } = caller
    const borrowing = borrowingOf(firm, me, id)
    // Registering closes the to-do, so a second attempt is refused here and the borrower is not
    // told twice.
    if (!hasTodo(firm, me, borrowing, toHandOut)) refuse('该借阅已登记，请刷新后查看')
    borrowing.status = 2
    finishTodos(firm, borrowing, toHandOut)
    tell(caller, borrowing.admin_id, {
      category: 'business',
      type_code: 'archive_borrow_agree_to_borrower',
      type_name: borrowing.type_text,
      title: `您借阅的文件已登记出借，请向${me.name}领取`,
      relate_id: borrowing.id,
    })
  },
}
