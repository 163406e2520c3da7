/*
 * Answers the personnel calls on joining the firm, transfers and pay. Applications go out through
 * apply with the form as sent, and an entry is later read back from its approval: the newcomer has
 * no record of his own here, so his name comes from the approval's title. Pay is shown only after
 * paidColleague has let the caller through.
 */
import { refuse } from '../answer.ts'
import type { Calls } from '../area.ts'
import { staff } from '../rules/approval-forms/form.ts'
import { dutiesOf, salary } from '../rules/approval-forms/personnel.ts'
import { apply, approvalOf, detailCall, keepForm } from '../rules/approvals.ts'
import { optionLists } from '../rules/options.ts'
import { colleagueOf } from '../rules/organisation.ts'
import { teamOf } from '../rules/schedules.ts'
import type { Firm } from '../firm.ts'
import type { Person } from '../records/people.ts'

const entry = 'personnel_approve_entry'
/**
 * perk_salary is renamed on the way out, because the answers carry it as other_salary.
 */
const { basic_salary, achieve_salary, post_salary, perk_salary: other_salary } = salary
const present = { basic_salary, achieve_salary, post_salary, other_salary }

/** Who sees what everybody earns. */
const inPersonnel = ({ duty_name }: Person) => duty_name.startsWith('人事')

/** A colleague whose pay the caller may see. */
function paidColleague(firm: Firm, me: Person, id: unknown): Person {
  const person = colleagueOf(firm, me, id)
  // Personnel may see anyone colleagueOf finds, so the list is just that person. Others are held
  // to themselves and their team.
  const seen = inPersonnel(me) ? [person] : [me, ...teamOf(firm, me)]
  return seen.includes(person) ? person : refuse('您无权查看该同事的薪酬')
}

/** Who joins the firm is known by the approval of it. */
const entrant = (title: string) => ({
  name: title.replace(/入职$/, ''),
  department_name: '民商事诉讼部',
  duty_name: '律师助理',
})

/**
 * Resubmitting an entry reuses the old approval's title. With a title of 张三入职 the name reads 张三
 * again, which a new title without that ending could break.
 */
export const calls: Calls = {
  '/api/personnel/entry_examine_app': detailCall('personnel_approve_entry'),
  '/api/personnel/exchange_approve_app': detailCall('personnel_approve_transfer'),
  '/api/personnel/exchange_money_approve_app': detailCall('personnel_approve_transfer_salary'),

  '/api/personnel/select_config': ({ key }, { firm }) => optionLists(firm, key),
  '/api/personnel/entry_info': ({ id }, { firm, me }) => ({
    ...entrant(approvalOf(firm, me, id, entry).title),
    approve_type: entry,
  }),
  '/api/personnel/entry_examine'({ approve_id }, { firm, me }) {
    const approval = approvalOf(firm, me, approve_id, entry)
    keepForm(firm, approval)
    // The form was stored as it was sent, so its shape is asserted here. The answer has room for
    // one role and takes the first of role_ids.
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
  '/api/personnel/entry_post': (sent, caller) =>
    void apply(caller, {
      approve_type: entry,
      title: approvalOf(caller.firm, caller.me, sent.id, entry).title,
      sent,
    }),

  '/api/personnel/admin_info'({ id }, { firm, me }) {
    // Runs before anything is put together, so a caller without the right to see the pay is
    // refused outright.
    const person = paidColleague(firm, me, id)
    const { department_id } = person
    return {
      ...staff(firm, person),
      ...present,
      department_id,
      approve_type: 'personnel_approve_transfer',
    }
  },
  '/api/personnel/exchange_submit': (sent, caller) =>
    void apply(caller, {
      approve_type: 'personnel_approve_transfer',
      title: `${paidColleague(caller.firm, caller.me, sent.id).name}调岗`,
      sent,
    }),
  '/api/personnel/get_depart_duty': ({ admin_id }, { firm, me }) =>
    dutiesOf(firm, colleagueOf(firm, me, admin_id)),
}
