/*
 * Answers the calls on department plans: the option lists and budget subjects for the form, the
 * staffing of a post, and the plan itself. A plan has no record of its own here: submitting hands
 * the form to apply, and the detail call rebuilds it from the caller's own application. The name
 * becomes the title, and an empty one is refused before apply is reached.
 */
import type { PlanRestart } from '../../src/api/plan-record.ts'
import { refuse } from '../answer.ts'
import type { Calls } from '../area.ts'
import { establishmentSize, planParts } from '../rules/approval-forms/affairs.ts'
import { text } from '../rules/approval-forms/form.ts'
import { apply, detailCall, ownApplication } from '../rules/approvals.ts'
import { optionName } from '../rules/cases.ts'
import type { Person } from '../records/people.ts'

const approve_type = 'plan_approve'

export const calls: Calls = {
  '/api/plan/get_option_list': (_, { firm }) => ({
    department_plan_type_list: firm.options.plan_department_type,
    department_plan_secrecy_list: firm.options.plan_department_secrecy,
    requirement_type_list: firm.options.plan_requirement_type,
  }),
  '/api/plan/get_budget_category_subject_list': (_, { firm }) => firm.budgetSubjects,
  '/api/plan/get_organization_and_worker_num'({ organizate_id }, { firm, me }) {
    const name = optionName(firm, 'establishment', Number(organizate_id))
    // Counts colleagues of the caller's own department whose duty ends with the chosen option's
    // name, so a longer duty with a prefix is counted as well.
    const isThere = ({ department_id, duty_name }: Person) =>
      department_id === me.department_id && duty_name.endsWith(name)
    return { organization_num: establishmentSize, worker_num: firm.people.filter(isThere).length }
  },
  '/api/plan/detail_department_plan'({ id }, { firm, me }) {
    const { sent } = ownApplication(firm, me, id, approve_type)
    const { admin_list, custom, auto } = planParts(firm, me, sent)
    // The sent form is spread first, so that the fields below replace its raw values: id becomes
    // the application's number, and the people and requirement lists are those worked out by
    // planParts.
    return {
      ...(sent as unknown as PlanRestart),
      id: Number(id),
      plan_id: null,
      approve_type,
      admin_list: admin_list.map((person) => ({ id: person.id, name: person.name })),
      custom_requirement_list: custom as unknown as PlanRestart['custom_requirement_list'],
      auto_requirement_list: auto as unknown as PlanRestart['auto_requirement_list'],
    }
  },
  '/api/plan/edit_department_plan': (sent, caller) =>
    void apply(caller, {
      approve_type,
      title: text(sent.name) || refuse('计划名称不能为空'),
      sent,
    }),

  '/api/plan/detail_department_plan_for_app': detailCall('plan_approve'),
}
