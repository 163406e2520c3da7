import type { Calls } from '../area.ts'
import { agentsIn } from '../rules/desk.ts'

export const calls: Calls = {
  /** Who serves at the online desk beside the caller. */
  '/v1/user/api/kf_member/get_online_list_for_option': (_, { firm, me }) =>
    agentsIn(firm, me)
      .filter((person) => person !== me)
      .map(({ id, name, avatar }) => ({
        id,
        avatar,
        nickname: `客服${name.slice(0, 1)}律师`,
        truename: name,
        online_status_text: firm.agentStates.get(id)!.online_status === 2 ? '在线' : '离线',
      })),
}
