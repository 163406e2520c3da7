import type { OnlineAgent } from '../../src/api/chat-record.ts'
import type { Calls } from '../area.ts'

/** Who serves at the online desk beside the caller. */
const agents = ['江语桐', '宋知夏', '罗景行']

export const calls: Calls = {
  '/v1/user/api/kf_member/get_online_list_for_option': (_, { firm, me }): OnlineAgent[] =>
    firm.people
      .filter(({ id, name }) => agents.includes(name) && id !== me.id)
      .map(({ id, name, avatar }, index) => ({
        id,
        avatar,
        nickname: `客服${name.slice(0, 1)}律师`,
        truename: name,
        online_status_text: index ? '在线' : '忙碌',
      })),
}
