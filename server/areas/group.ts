/*
 * Answers the calls about group chats: reading a group and its members, founding and ending it,
 * and changing who belongs to it or leads it. Accounts are strings while people have numeric ids,
 * so ids are converted before they are compared. Handlers obtain the group through ownGroup, or
 * through owned where only the owner may act, and make their checks before changing it. The order
 * of group.members carries meaning, since the owner stands first. Groups of a case, those with a
 * project_id, follow stricter rules on who joins and cannot be ended.
 */
import { randomUUID } from 'node:crypto'
import type { GroupInfoRecord } from '../../src/api/chat-record.ts'
import { host, refuse } from '../answer.ts'
import { listOf, numbersOf, paged, remove, searched, textOf, type Calls } from '../area.ts'
import { dialogWith, joinGroup } from '../chats/conversations.ts'
import { groupOf, leaveGroup, memberRecord, ownerOf, ownGroup, removeMember } from '../chats/groups.ts'
import { pictureAt } from '../files.ts'
import type { Firm } from '../firm.ts'
import { colleaguesOf } from '../rules/organisation.ts'
import type { Group } from '../records/groups.ts'
import type { Person } from '../records/people.ts'

const isOwner = (group: Group, { id }: Person) => ownerOf(group) === String(id)

/** A group in which the caller may decide. */
function owned(firm: Firm, me: Person, group_id: unknown): Group {
  const group = ownGroup(firm, me, group_id)
  return isOwner(group, me) ? group : refuse('只有群主可以进行此操作')
}

/** Colleagues come to a group among themselves, lawyers to that of a case. */
const mayInvite = (group: Group, me: Person) =>
  !group.project_id || (me.is_lawyer && !group.agents.includes(String(me.id)))

/** The accounts of those whom the rule lets in. */
function accountsOf(allowed: Person[], ids: unknown, refusal: string) {
  // All or nothing: if 1009 is allowed and 2001 is not, one of two is found and the whole request
  // is refused. The accounts come back in the order of the allowed people, not of the ids.
  const wanted = numbersOf(ids)
  const found = allowed.filter(({ id }) => wanted.includes(id))
  return found.length < wanted.length ? refuse(refusal) : found.map(({ id }) => String(id))
}

const colleaguesAmong = (firm: Firm, me: Person, ids: unknown) =>
  accountsOf(colleaguesOf(firm, me), ids, '只能添加本所的同事')

/** Of any firm, since several may work on a case. */
const lawyersAmong = ({ people }: Firm, ids: unknown) =>
  accountsOf(
    people.filter(({ is_lawyer }) => is_lawyer),
    ids,
    '案件群只能添加律师',
  )

/**
 * The limit comes from the caller: 10 when a group is founded, 30 when it is renamed. Surrounding
 * checks rely on refuse ending the call.
 */
function nameOf(name: unknown, longest: number): string {
  const text = textOf(name)
  if (!text) refuse('群名称不能为空')
  return text.length > longest ? refuse(`群名称不能超过${longest}个字`) : text
}

/**
 * Gives back the account as the group holds it, so callers can go on comparing strings.
 */
const memberNamed = (group: Group, account: unknown) =>
  group.members.find((member) => member === String(account)) ?? refuse('该成员已不在群里')

export const calls: Calls = {
  '/v1/im/api/group/info'({ group_id }, { firm, me }): GroupInfoRecord {
    const group = ownGroup(firm, me, group_id)
    const { id, name, avatar, members, project_id, manager, nicknames } = group
    const account = String(me.id)
    // The remark and the pin belong to the caller's own dialog and not to the group, so each
    // member sees his own.
    const dialog = dialogWith(firm, account, 'GROUP', id)
    return {
      id: dialog.id,
      group_id: id,
      conversation_id: `GROUP${id}`,
      name,
      avatar,
      is_pinned: dialog.pinned ? 1 : 0,
      g_remark: dialog.remark,
      nick_in_group: nicknames.get(account) ?? '',
      member_total: members.length,
      project_id,
      organization_id: Number(manager),
      organization: manager ? memberRecord(firm, group, manager) : null,
      owner: { nick: memberRecord(firm, group, ownerOf(group)).nickname },
      button_option: { add: mayInvite(group, me), reduce: isOwner(group, me) },
    }
  },
  /** All members, unless a page is asked for. */
  '/v1/im/api/group/member'({ group_id, search, ...body }, { firm, me }) {
    const group = ownGroup(firm, me, group_id)
    const members = group.members.map((account) => memberRecord(firm, group, account))
    // The default page size is the full number of members and stands before the body, so a
    // page_size that was sent replaces it.
    return paged(
      searched(members, search, ({ nickname, nick_in_group }) => [nickname, nick_in_group]),
      { page_size: members.length, ...body },
    )
  },
  '/v1/im/api/group/invite_inside'({ group_id, user_ids }, { firm, me }) {
    const group = ownGroup(firm, me, group_id)
    if (!mayInvite(group, me)) refuse('您不能添加群成员')
    // The rule for newcomers depends on the group: lawyers of any firm for a case, otherwise only
    // the caller's colleagues.
    const accounts = group.project_id ? lawyersAmong(firm, user_ids) : colleaguesAmong(firm, me, user_ids)
    if (!accounts.length) refuse('请选择要添加的成员')
    joinGroup(firm, group, accounts)
  },
  '/v1/im/api/group/kick_out'({ im_user_ids, ...body }, { firm, me, messaging }) {
    const group = owned(firm, me, body.group_id)
    // Every account is looked up before the first removal, so one that has already left refuses
    // the request with nobody removed.
    const accounts = listOf(im_user_ids).map((account) => memberNamed(group, account))
    if (!accounts.length) refuse('请选择要移除的成员')
    // The caller has passed owned, so his own account is the owner's. Removing it would leave the
    // group to whoever stands next.
    if (accounts.includes(String(me.id))) refuse('不能移除群主')
    for (const account of accounts) removeMember(messaging, group, account)
  },
  '/v1/im/api/group/transfer'({ new_owner_account, ...body }, { firm, me }) {
    const group = owned(firm, me, body.group_id)
    const account = memberNamed(group, new_owner_account)
    if (!memberRecord(firm, group, account).is_lawyer) refuse('只能转给律师')
    // Moving the account to the front is the whole transfer: with a, b and c as members, passing
    // it to b gives b, a, c. The former owner stays as a member.
    group.members = [account, ...group.members.filter((member) => member !== account)]
  },
  '/v1/im/api/group/transfer_manage'({ new_manage_account, ...body }, { firm, me }) {
    const group = owned(firm, me, body.group_id)
    const account = memberNamed(group, new_manage_account)
    // A group without a manager has no such role to pass on, and the new holder must be a member
    // of type 1.
    if (!group.manager || memberRecord(firm, group, account).type !== 1) refuse('只能转给组织成员')
    group.manager = account
  },
  '/v1/im/api/group/destroy'(body, { firm, me, messaging }) {
    const group = owned(firm, me, body.group_id)
    if (group.project_id) refuse('案件群不能解散')
    remove(firm.groups, group)
    // A separate list, so the loop does not depend on what removeMember does to the members. The
    // owner is left out, as he ended the group himself.
    const others = group.members.filter((account) => account !== String(me.id))
    for (const account of others) removeMember(messaging, group, account)
  },
  '/v1/im/api/group/quit'({ group_id }, { firm, me }) {
    const group = ownGroup(firm, me, group_id)
    // He has to pass the group on first; otherwise the next member would become owner by position
    // alone.
    if (isOwner(group, me)) refuse('群主不能退出群聊')
    leaveGroup(group, String(me.id))
  },
  '/v1/im/api/group/update'({ name, avatar, ...body }, { firm, me }) {
    const group = owned(firm, me, body.group_id)
    // Both values are worked out before anything is assigned, so a refused name leaves the picture
    // alone as well. Without a usable new picture the old one stays.
    Object.assign(group, {
      name: nameOf(name, 30),
      avatar: pictureAt(firm, avatar, group.avatar) || group.avatar,
    })
  },
  /** What only the caller changes for himself: a remark, or his name in the group. */
  '/v1/im/api/group/save'({ group_id, g_remark, nick_in_group }, { firm, me }) {
    const group = ownGroup(firm, me, group_id)
    const account = String(me.id)
    // A field that was not sent stays as it is, while an empty text clears the remark.
    if (g_remark !== undefined) dialogWith(firm, account, 'GROUP', group.id).remark = String(g_remark).trim()
    if (nick_in_group !== undefined) group.nicknames.set(account, String(nick_in_group).trim())
  },
  '/v1/im/api/group/inside_create_group'({ name, user_ids }, { firm, me }) {
    // The caller comes first and so becomes the owner. The Set keeps him from counting twice if he
    // also names himself, which matters for the minimum of three.
    const members = [...new Set([String(me.id), ...colleaguesAmong(firm, me, user_ids)])]
    if (members.length < 3) refuse('群成员至少要3人')
    // A bad name refuses the call while this object is being built, before the group is added to
    // the firm.
    const group: Group = {
      id: randomUUID(),
      name: nameOf(name, 10),
      avatar: `${host}/mini/static/imgs/msg-group.png`,
      members,
      left: new Map(),
      removed: [],
      project_id: 0,
      manager: '',
      agents: [],
      nicknames: new Map(),
      project_type_text: '',
      user_type_text: '',
    }
    firm.groups.push(group)
    return { conversation_id: `GROUP${group.id}` }
  },
  /** Nothing for a group that has gone. */
  '/v1/im/api/group/share_info'({ group_id }, { firm }) {
    // Searches all groups, so someone invited can see what he would join without being a member
    // yet.
    const group = firm.groups.find(({ id }) => id === String(group_id))
    return group ? { avatar: group.avatar, name: group.name, member_total: group.members.length } : null
  },
  '/v1/im/api/group/invite_share'({ group_id }, { firm, me }) {
    const group = groupOf(firm, group_id)
    // What counts is sharing a firm with the owner; a colleague among the other members does not
    // help.
    const isColleague = firm.people.some(
      ({ id, lawfirm_id }) => String(id) === ownerOf(group) && lawfirm_id === me.lawfirm_id,
    )
    const isMember = group.members.includes(String(me.id))
    // Members pass in any case, so opening an old invitation again does no harm. Outsiders pass
    // only where there is no case and the owner is of their firm.
    if (!isMember && (group.project_id || !isColleague)) refuse('该群仅限组织内部成员加入')
    // Someone taken out cannot return by himself; invite_inside, called by a member, has no such
    // check.
    if (group.removed.includes(String(me.id))) refuse('您已被移出该群，需由群成员重新添加')
    joinGroup(firm, group, [String(me.id)])
    return { conversation_id: `GROUP${group.id}` }
  },
}
