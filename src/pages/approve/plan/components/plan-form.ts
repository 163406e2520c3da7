/*
 * Holds the choices, rules and conversions behind the plan application form. A blank form comes
 * from emptyPlan, while formerPlan fills the same shape from an earlier application; sentPlan
 * turns the form back into what is sent. Inside the form, priorities are codes and the budget is a
 * row for each subject. Outside it they are two booleans and a list of subject ids with amounts,
 * so a change to either shape touches both conversions.
 */
import dayjs from 'dayjs'
import type { BudgetSubject, PlanRestart, PostRequirement } from '@/api/plan-record'
import { validateGeneral } from '@/utils/form-helper'
import { $isEmpty } from '@/utils/plain'

/** Of this type the period has times. */
export const event = 1

export const priorities = [
  { code: 1, name: '重要', theme: 'red' },
  { code: 2, name: '紧急', theme: 'orange' },
] as const

export const secrecyThemes: Record<number, 'green' | 'blue' | 'red' | undefined> = {
  1: 'green',
  2: 'blue',
  3: 'red',
}

/**
 * A function rather than a constant, so that each form gets arrays of its own.
 */
export const emptyPlan = () => ({
  name: '',
  type: null as number | null,
  start_end_time: [] as string[],
  priority: [] as number[],
  secrecy: null as number | null,
  admin_ids: [] as { id: number; name: string }[],
  requirement_list: [] as PostRequirement[],
  budget: [] as BudgetSubject[],
})

type PlanForm = ReturnType<typeof emptyPlan>

const needed = (message: string) => ({ required: true, message })
export const rules = {
  name: { required: true, validator: validateGeneral, fieldText: '计划名称' },
  type: needed('请选择计划类型'),
  start_end_time: needed('请设置计划起止时间'),
  secrecy: needed('请选择保密程度'),
}

/** A post that the establishment no longer has is to be chosen anew. */
export function formerPlan(
  plan: PlanRestart,
  posts: { code: number }[],
  subjects: BudgetSubject[],
): PlanForm {
  // With posts 1 and 2 on offer, a requirement for post 5 gets undefined here but keeps its other
  // fields.
  const known = (id: number) => (posts.some(({ code }) => code === id) ? id : undefined)
  // The rows follow the subjects passed in: one without an old amount gets undefined, and an
  // amount whose subject is gone is dropped.
  const amounts = new Map(
    plan.budget_list.map(({ budget_category_subject_id, amount }) => [budget_category_subject_id, amount]),
  )
  // For the priority, flat() removes the empty arrays: important but not urgent gives [1, []],
  // which becomes [1].
  return {
    name: plan.name,
    type: plan.type,
    start_end_time: plan.start_end_time,
    priority: [plan.is_important ? 1 : [], plan.is_urgency ? 2 : []].flat(),
    secrecy: plan.secrecy,
    admin_ids: plan.admin_list,
    requirement_list: [
      ...plan.custom_requirement_list.map(({ organization_id, num, arrival_time, desc }) => ({
        organization_id: known(organization_id),
        type: 1,
        num,
        arrival_time,
        desc,
      })),
      ...plan.auto_requirement_list.map(({ organization_id }) => ({
        organization_id: known(organization_id),
        type: 2,
      })),
    ],
    budget: subjects.map((subject) => ({ ...subject, amount: amounts.get(subject.id) })),
  }
}

/**
 * A numeric 0 counts as not filled in, so sentPlan leaves that subject out.
 */
export const isFilled = ({ amount }: BudgetSubject) => !$isEmpty(amount) && amount !== 0

export const formatOf = ({ type }: Pick<PlanForm, 'type'>) =>
  type === event ? 'YYYY-MM-DD HH:mm' : 'YYYY-MM-DD'

/** The plan as it goes out, with all that was read of it. */
export function sentPlan({ budget, ...form }: PlanForm, { approve_type, ...former }: PlanRestart) {
  // The order matters: the form overrides the former plan, and the derived keys below override
  // both. Priority [2] gives is_important false and is_urgency true.
  return {
    ...former,
    ...form,
    start_end_time: form.start_end_time.map((time) => dayjs(time).format(formatOf(form))),
    is_important: form.priority.includes(1),
    is_urgency: form.priority.includes(2),
    admin_ids: form.admin_ids.map(({ id }) => id),
    budget_list: budget.filter(isFilled).map(({ id, amount }) => ({
      budget_category_subject_id: id,
      amount: Number(amount),
    })),
  }
}
