import { records, rowOf, type Calls } from '../area.ts'
import { staff } from '../rules/approval-forms/form.ts'
import { dutiesOf, salary } from '../rules/approval-forms/personnel.ts'
import { apply, approvalOf, detailCall, formOf } from '../rules/approvals.ts'
import { optionLists } from '../rules/options.ts'

const entry = 'personnel_approve_entry'
const { basic_salary, achieve_salary, post_salary, perk_salary: other_salary } = salary
const present = { basic_salary, achieve_salary, post_salary, other_salary }

/** Who joins the firm is known by the approval of it. */
const entrant = (title: string) => ({
  name: title.replace(/入职$/, ''),
  department_name: '民商事诉讼部',
  duty_name: '律师助理',
})

export const calls: Calls = {
  '/api/personnel/entry_examine_app': detailCall('personnel_approve_entry'),
  '/api/personnel/exchange_approve_app': detailCall('personnel_approve_transfer'),
  '/api/personnel/exchange_money_approve_app': detailCall('personnel_approve_transfer_salary'),

  '/api/personnel/select_config': ({ key }, { firm }) => optionLists(firm, key),
  '/api/personnel/entry_info': ({ id }, { firm, me }) => ({
    ...entrant(approvalOf(firm, me, { id, approve_type: entry }).title),
    approve_type: entry,
  }),
  '/api/personnel/entry_examine'({ approve_id }, { firm, me }) {
    const approval = approvalOf(firm, me, { id: approve_id, approve_type: entry })
    formOf(firm, approval)
    const { probation, remark, role_ids } = approval.sent as { role_ids: number[] } & Record<string, string>
    return {
      ...entrant(approval.title),
      ...present,
      id: approval.id,
      probation,
      remark,
      role_id: role_ids[0],
    }
  },
  '/api/personnel/entry_post': (sent, { firm, me }) =>
    void apply(firm, me, {
      todo_type: 'todo_entry_apply',
      approve_type: entry,
      type_text: '入职申请',
      title: approvalOf(firm, me, { id: sent.id, approve_type: entry }).title,
      sent,
    }),

  '/api/personnel/admin_info'({ id }, { firm }) {
    const person = rowOf(firm.people, id)
    const { department_id } = person
    return {
      ...staff(firm, person),
      ...present,
      department_id,
      approve_type: 'personnel_approve_transfer',
    }
  },
  '/api/personnel/exchange_submit': (sent, { firm, me }) =>
    void apply(firm, me, {
      todo_type: 'todo_exchange_apply',
      approve_type: 'personnel_approve_transfer',
      type_text: '调岗申请',
      title: `${rowOf(firm.people, sent.id).name}调岗`,
      sent,
    }),
  /** Whoever was to take a duty over is still known. */
  '/api/personnel/get_depart_duty'({ admin_id }, { firm }) {
    const person = rowOf(firm.people, admin_id)
    const former = firm.approvals.findLast(
      (approval) => approval.approve_type === 'personnel_approve_leave' && approval.admin_id === person.id,
    )
    if (former) formOf(firm, former)
    const heirs = new Map(records(former?.sent?.fee_info).map(({ id, uid }) => [id, Number(uid)]))
    return dutiesOf(firm, person).map((duty) => ({ ...duty, uid: heirs.get(duty.id) }))
  },
}
