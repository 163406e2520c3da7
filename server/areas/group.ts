import type { GroupMemberRecord } from '../../src/api/chat-record.ts'
import { refuse } from '../answer.ts'
import { paged, searched, type Calls } from '../area.ts'
import type { Firm } from '../firm.ts'

function memberRecord({ people, clients }: Firm, account: string, index: number): GroupMemberRecord {
  const id = Number(account)
  const person = people.find((each) => each.id === id)
  const name = person?.name ?? clients.find((each) => each.id === id)!.name
  return {
    uid: id,
    user_id: id,
    im_uid: account,
    avatar: person?.avatar ?? '',
    nickname: name,
    nick_in_group: '',
    true_name: name,
    type: person?.is_lawyer ? 2 : 1,
    role: index ? 0 : 1,
    is_kf: false,
  }
}

export const calls: Calls = {
  '/v1/im/api/group/member'({ group_id, search, ...body }, { firm, me }) {
    const group = firm.groups.find(({ id }) => id === String(group_id)) ?? refuse('群聊不存在或已解散')
    if (!group.members.includes(String(me.id))) refuse('您不是该群的成员')
    const members = group.members.map((account, index) => memberRecord(firm, account, index))
    return paged(
      searched(members, search, ({ nickname }) => [nickname]),
      body,
    )
  },
}
