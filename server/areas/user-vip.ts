/*
 * Shows what a case's membership grants and what has been done with it. Both calls start in
 * membershipOf, which opens the case, finds its membership and gathers the tasks; one then counts
 * them against the limits of the rights, the other groups them by type.
 */
import type { VipRight, VipTaskGroup } from '../../src/api/user-vip.ts'
import { refuse } from '../answer.ts'
import { timeText, type Calls } from '../area.ts'
import type { Firm } from '../firm.ts'
import { countByStatus } from '../rules/case-tasks.ts'
import { openCase } from '../rules/cases.ts'
import { listedTask, vipStatuses } from '../rules/membership-tasks.ts'
import { rightTypes } from '../records/memberships.ts'
import type { Person } from '../records/people.ts'

const cancelled = -1

/** The membership that a case serves, with its tasks, newest first. */
function membershipOf(firm: Firm, me: Person, id: unknown) {
  const each = openCase(firm, me, id)
  const membership = firm.memberships.find(({ project_id }) => project_id === each.id)
  if (!membership) return refuse('该案件没有会员权益')
  const tasks = firm.vipTasks
    .filter(({ membership_id }) => membership_id === membership.id)
    .sort((one, other) => other.createtime - one.createtime)
  // Whether the service is over is read from the case, not from the membership.
  return { ...membership, tasks, is_over: !!each.end_case_time }
}

export const calls: Calls = {
  '/v1/user/app/user_vip/get_right_list'({ id }, { firm, me }) {
    const { rights, tasks, is_over } = membershipOf(firm, me, id)
    const list = rights.map(({ type, limit }): VipRight => {
      // Cancelled tasks do not count, so cancelling gives the use back. With a limit of 2, one
      // open and one cancelled task leave 1; three counted tasks leave 0, not -1.
      const used = tasks.filter((task) => task.type === type && task.status !== cancelled).length
      return {
        type,
        type_text: rightTypes[type],
        limit_count: limit,
        leave_count: Math.max(limit - used, 0),
      }
    })
    return {
      cousult_list: list.filter(({ type }) => type < 3),
      task_list: list.filter(({ type }) => type > 2),
      is_over,
    }
  },
  '/v1/user/app/user_vip/get_task_list_for_app'({ id }, { firm, me }): VipTaskGroup[] {
    const { tasks } = membershipOf(firm, me, id)
    // The Set keeps first appearances, so the type with the newest task leads: types 4, 3, 4 give
    // the groups 4, 3.
    return [...new Set(tasks.map(({ type }) => type))].map((type) => {
      const own = tasks.filter((task) => task.type === type)
      return {
        type,
        type_text: rightTypes[type],
        status_total: countByStatus(own, vipStatuses),
        task_list: own.map((task) => ({
          ...listedTask(firm, me, task),
          user_name: task.contact_name,
          create_time_text: timeText(task.createtime),
        })),
      }
    })
  },
}
