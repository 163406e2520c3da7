/*
 * Turns one step of a flow into what is drawn for it. `lookOf` looks the state up by
 * `operate_type`, then returns at the first case that fits, so the order of its checks matters.
 * `decisions` holds what a person can have done, and `states` adds waiting and under way for
 * steps.
 */
import type { FlowStep } from '@/api/flow'

export const seal = 'icon-ri-yinzhang-line'
const shield = 'icon-ri-shield-check-line'

const waiting = 0
const agreed = 2
const sentBack = 3

/** What people have done, by `operate_type`. */
export const decisions: Record<number, { word: string; color?: string } | undefined> = {
  [-1]: { word: '已拒绝', color: 'var(--red)' },
  [agreed]: { word: '已同意', color: 'var(--green-text)' },
  6: { word: '已弃权' },
}

const states: typeof decisions = {
  ...decisions,
  [waiting]: { word: '待审批' },
  1: { word: '审批中', color: 'var(--orange-text)' },
}

interface StepLook {
  title: string
  /** Instead of the first person's avatar. */
  icon?: typeof seal | typeof shield
  /** The state on the avatar's corner. */
  badge?: number
  /** When the step is to be over. */
  end?: string
  state?: (typeof states)[number]
  /** Stands before the names. */
  role?: string
}

export function lookOf(step: FlowStep, isFirst: boolean, isSubmitted: boolean): StepLook {
  const { type, operate_type, stepname: title, end_time: end } = step
  // Waiting is 0 and becomes undefined, so such a step has no badge; -1 is kept.
  const badge = operate_type || undefined
  const state = states[operate_type]
  // Comes before the checks of `type`, so a step sent back shows neither state nor role.
  if (operate_type === sentBack) return { title, badge }
  // Any badge turns into 2 here: an `operate_type` of 1 still shows the application as agreed.
  if (type === 0 && isFirst) return { title, badge: badge && agreed, role: '发起申请·' }
  if (type === 0) return { title, badge, end, state }
  if (type === 3) return { title: '备案', icon: shield, role: operate_type === waiting ? '待备案·' : '' }
  if (type === 4)
    return { title, icon: seal, badge, state: isSubmitted ? state : undefined, role: `(${step.type_text})` }
  return { title, icon: seal, badge, end, state, role: type === 1 ? '(所有)' : '(任意)' }
}
