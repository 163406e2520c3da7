import type { Option } from './base'

/** Something to spend money on, with what a department wants for it. */
export interface BudgetSubject {
  id: number
  category_name: string
  subject_name: string
  /** What an amount has to be supported by. */
  desc: string
  /** As typed: a number when it is whole. */
  amount?: number | string
}

/** People whom a department needs. */
export interface PostRequirement {
  /** The post, a code of the establishment. */
  organization_id?: number
  /** How many the establishment has, and how many are there. */
  organization_num?: number
  worker_num?: number
  /** 1 says itself how many and when. */
  type: number
  num?: string
  arrival_time?: string
  desc?: string
}

export interface PlanOptions {
  department_plan_type_list: Option[]
  department_plan_secrecy_list: Option[]
  requirement_type_list: Option[]
}

/** A department's plan that came back. */
export interface PlanRestart {
  id: number
  plan_id: number | null
  approve_type: string
  name: string
  /** With 1 the period has times. */
  type: number
  start_end_time: string[]
  secrecy: number
  is_important: boolean
  is_urgency: boolean
  /** Colleagues of other departments. */
  admin_list: { id: number; name: string }[]
  custom_requirement_list: (Required<Pick<PostRequirement, 'num' | 'arrival_time' | 'desc'>> & {
    organization_id: number
  })[]
  auto_requirement_list: { organization_id: number }[]
  budget_list: { budget_category_subject_id: number; amount: number }[]
}

/** A plan as its form sends it, with all that was read of it. */
export interface SentPlan extends Partial<Omit<PlanRestart, 'approve_type' | 'type' | 'secrecy'>> {
  name: string
  type: number | null
  start_end_time: string[]
  secrecy: number | null
  priority?: number[]
  admin_ids: number[]
  requirement_list: PostRequirement[]
  budget_list: PlanRestart['budget_list']
}
