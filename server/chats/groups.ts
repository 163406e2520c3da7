/*
 * Finds groups, lets only members use them, describes members for clients and takes them out.
 * Accounts are text here while people and clients have numeric ids, so each lookup converts one
 * side first. Rank partly rests on order: the first member is the owner and the first agent
 * carries the is_kf mark. Groups are changed in place.
 */
import type { GroupMemberRecord } from '../../src/api/chat-record.ts'
import { systemAccount } from '../../src/platform/messaging/message.ts'
import { refuse } from '../answer.ts'
import type { Firm } from '../firm.ts'
import type { Messaging } from '../messaging.ts'
import type { Group } from '../records/groups.ts'
import type { Person } from '../records/people.ts'

export const groupOf = ({ groups }: Firm, id: unknown): Group =>
  groups.find((each) => each.id === String(id)) ?? refuse('群聊不存在或已解散')

/** A group that the caller belongs to. */
export function ownGroup(firm: Firm, me: Person, id: unknown): Group {
  const group = groupOf(firm, id)
  return group.members.includes(String(me.id)) ? group : refuse('您不是该群的成员')
}

/**
 * Nothing stores the owner, so the order of members matters. When the owner leaves, the next
 * member takes the place; an empty group gives undefined.
 */
export const ownerOf = ({ members }: Group) => members[0]

function typeOf({ people }: Firm, { agents }: Group, account: string) {
  // Agents are tested first, so a colleague who serves as agent gets 3, not 2.
  if (agents.includes(account)) return 3
  return people.some(({ id }) => String(id) === account) ? 2 : 1
}

function roleOf(group: Group, account: string) {
  if (account === ownerOf(group)) return 1
  return account === group.manager ? 2 : 0
}

export function memberRecord(firm: Firm, group: Group, account: string): GroupMemberRecord {
  const id = Number(account)
  const person = firm.people.find((each) => each.id === id)
  // A person wins over a client with the same id. The account must belong to one of them, or
  // reading the name throws.
  const { name } = person ?? firm.clients.find((each) => each.id === id)!
  return {
    uid: id,
    user_id: id,
    im_uid: account,
    avatar: person?.avatar ?? '',
    nickname: name,
    nick_in_group: group.nicknames.get(account) ?? '',
    true_name: firm.clientContacts.find(({ client_id }) => client_id === id)?.name ?? name,
    type: typeOf(firm, group, account),
    is_lawyer: !!person?.is_lawyer,
    role: roleOf(group, account),
    is_kf: group.agents[0] === account ? 1 : 0,
  }
}

export function leaveGroup(group: Group, account: string) {
  group.members = group.members.filter((member) => member !== account)
  // Without this, somebody who came back later would be manager again.
  if (group.manager === account) group.manager = ''
}

/** Takes somebody out, whose phones hear of it. */
export function removeMember(messaging: Messaging, group: Group, account: string) {
  leaveGroup(group, account)
  group.removed.push(account)
  messaging.post({
    from: systemAccount,
    to: account,
    conversationType: systemAccount,
    type: 'TIMGroupSystemNoticeElem',
    payload: { operationType: 4, groupProfile: { groupID: group.id, to: account } },
  })
}
