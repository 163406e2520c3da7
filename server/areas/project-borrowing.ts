import type { ArchiveBorrowBody, ContractBorrowingRecord } from '../../src/api/approval-case-record.ts'
import { refuse } from '../answer.ts'
import { cardOf } from '../rules/approval-forms/cases.ts'
import { apply, headerOf } from '../rules/approvals.ts'
import { rowOf, type Calls } from '../area.ts'
import { caseFor, loan } from '../rules/cases.ts'
import type { Firm } from '../firm.ts'
import { tell } from '../rules/notifications.ts'
import type { Person } from '../seed/people.ts'
import { finishTodos } from '../rules/todos.ts'

const ways: Record<number, string | undefined> = { [loan.online]: '线上查看', [loan.onPaper]: '线下查看' }

function borrowingOf({ contractBorrowings }: Firm, { id: own }: Person, id: unknown) {
  const borrowing = rowOf(contractBorrowings, id)
  const isConcerned = own === borrowing.admin_id || own === borrowing.keeper_id
  return isConcerned ? borrowing : refuse('您无权查看该借阅申请')
}

export const calls: Calls = {
  '/api/project/archive_borrow_for_app'({ id, type, remark, day }, caller) {
    const { firm, me } = caller
    const each = caseFor(firm, me, id, 'office_borrow')
    const body: ArchiveBorrowBody = {
      ...cardOf(firm, each),
      admin_name: me.name,
      remark: String(remark || refuse('借阅缘由不能为空')),
      type_text: ways[Number(type)] ?? refuse('请选择借阅方式'),
      day: Number(day) || refuse('请输入正确的借阅天数'),
    }
    const kind = { approve_type: 'archive_borrow_request', type_text: '档案借阅' }
    const sent = { id: each.id, type: Number(type), day: body.day }
    const approval = apply(firm, me, { ...kind, todo_type: '', title: each.name, form: { body }, sent })
    // Without a to-do, nothing else would lead its approvers to it.
    for (const person of approval.received) {
      tell(caller, person, {
        category: 'business',
        type_code: kind.approve_type,
        type_name: kind.type_text,
        title: `${me.name}申请借阅“${each.name}”的档案`,
        relate_id: approval.id,
        approve_status: approval.status,
      })
    }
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
