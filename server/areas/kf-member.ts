/*
 * Lists the other agents at the caller's desk whose online_status is 2. Each agent needs an entry
 * in agentStates, or the lookup throws.
 */
import type { Calls } from '../area.ts'
import { agentsIn } from '../rules/desk.ts'

export const calls: Calls = {
  /** Who is online at the desk beside the caller. */
  '/v1/user/api/kf_member/get_online_list_for_option': (_, { firm, me }) =>
    agentsIn(firm, me)
      .filter((person) => person !== me && firm.agentStates.get(person.id)!.online_status === 2)
      .map(({ id, name, avatar }) => ({
        id,
        avatar,
        nickname: `客服${name.slice(0, 1)}律师`,
        truename: name,
        online_status_text: '在线',
      })),
}
