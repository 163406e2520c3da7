/*
 * Supports an agent at the online desk with his own availability, the details and past work orders
 * of the person he serves, and the outcome he enters for a visit. The calls about a visit reach it
 * through `readableDialog`, which is given the caller, and refuse where the dialog has no visit.
 * Membership details start from the client instead. Whoever has no entry in `agentStates` can
 * neither read nor set a state.
 */
import { refuse } from '../answer.ts'
import { hideMiddle, rowOf, timeText, type Calls } from '../area.ts'
import { readableDialog } from '../chats/conversations.ts'
import type { Firm } from '../firm.ts'
import { clientOf } from '../rules/clients.ts'
import { isAgent } from '../rules/desk.ts'
import { workOrderRecord } from '../rules/work-orders.ts'
import type { Person } from '../records/people.ts'

const stateOf = ({ agentStates }: Firm, { id }: Person) => agentStates.get(id) ?? refuse('您不是客服')

export const calls: Calls = {
  '/v1/user/api/online_consult/get_info': (_, { firm, me }) => ({ ...stateOf(firm, me) }),
  '/v1/user/api/online_consult/set_online_status'({ online_status, call_status }, { firm, me }) {
    // This is the stored object itself, so the assignments below last; `get_info` in contrast
    // hands out a copy.
    const state = stateOf(firm, me)
    // A missing value, 0 or something that is no number keeps the old state, so either status can
    // be sent without the other.
    state.online_status = Number(online_status) || state.online_status
    state.call_status = Number(call_status) || state.call_status
  },

  /** Who is served in a visit to the online desk. */
  '/v1/user/api/online_consult/service_user_info'({ id }, { firm, me }) {
    const { peer, visit } = readableDialog(firm, me, id)
    const { name } = rowOf(firm.clients, Number(peer))
    // Not every dialog has a visit, and without one there is nothing to show. In the answer, a
    // `used` text gives source 3 and stands as the content; without it the source is 1 and the
    // content "在线客服".
    const { mobile, source, start, used } = visit ?? refuse('该服务记录不存在')
    return {
      userinfo: { nickname: name, mobile, pass_mobile: hideMiddle(mobile) },
      user_action: {
        create_time_text: timeText(start),
        source: used ? 3 : 1,
        content: used || '在线客服',
        from_type_text: source,
      },
    }
  },
  /** Who is served under a membership. */
  '/v1/user/api/online_consult/get_user_info'({ user_id }, { firm, me }) {
    const { id, name, phone, type } = clientOf(firm, me, user_id)
    // Joined with its case first, because the case, not the membership, knows the clients and the
    // dates.
    const own = firm.memberships.map((membership) => ({
      ...membership,
      project: rowOf(firm.cases, membership.project_id),
    }))
    // Only memberships whose case lists this client remain. A case with an end time counts as
    // finished (2), any other as running (1); `type` is the client's own and the same in each row.
    return {
      userinfo: {
        nickname: name,
        mobile: phone,
        pass_mobile: hideMiddle(phone),
        lawfirm_source_text: '律所会员',
      },
      uservip: own
        .filter(({ project }) => project.client_ids.includes(id))
        .map(({ id: membership, name: title, project }) => ({
          id: membership,
          name: title,
          type,
          status: project.end_case_time ? 2 : 1,
          status_text: project.end_case_time ? '已完成' : '服务中',
          start_to_end: project.start_end_time.join(' 至 '),
        })),
    }
  },
  '/v1/user/api/online_consult/get_user_work': ({ user_id }, { firm, me }) =>
    isAgent(firm, me)
      ? firm.workOrders
          .filter(({ client_id }) => client_id === Number(user_id))
          .map((order) => workOrderRecord(firm, me, order))
          .reverse()
      : [],
  '/v1/user/api/online_consult/update_result'({ id, type, solve_status, remark }, { firm, me }) {
    const { visit } = readableDialog(firm, me, id)
    // Checked before the write, so a dialog without a visit is refused and stays unchanged.
    if (!visit) refuse('该服务记录不存在')
    // Replaces an earlier result as a whole; a remark that is not sent again ends up empty.
    visit!.result = { type: String(type), solve_status: Number(solve_status), remark: String(remark ?? '') }
  },
}
