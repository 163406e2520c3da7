import { $api } from '@/api'
import type { GroupMemberRecord } from '@/api/chat-record'
import { answerOf } from '@/api/request'
import { everybody } from '@/platform/messaging'
import { getImUserInfoStore } from '@/utils/im-helper'

export const mentionOfAll = '所有人 '

/** Whom the user can mention in a group. */
interface Mentionable {
  /** The owner first, without the user. */
  members: GroupMemberRecord[]
  /** Only the group's owner mentions all at once. */
  isOwner: boolean
}

/** As the group reads him; a blank would end his name within a text. */
const nameOf = ({ nick_in_group, nickname }: GroupMemberRecord) =>
  nick_in_group && !/\s/.test(nick_in_group) ? nick_in_group : nickname

export async function loadMentionable(group_id: string): Promise<Mentionable> {
  const answer = await answerOf($api.group.groupMember({ group_id }))
  const rows = answer.rows.map((row) => ({ ...row, nickname: nameOf(row) }))
  const me = getImUserInfoStore()?.id
  const owner = rows.find(({ role }) => role === 1)
  const members = [...(owner ? [owner] : []), ...rows.filter((row) => row !== owner)]
  return { members: members.filter(({ im_uid }) => im_uid !== me), isOwner: owner?.im_uid === me }
}

/** The accounts that a text mentions: each "@" with a nickname and a blank behind it. */
export function mentionsIn(text: string, { members, isOwner }: Mentionable): string[] {
  const tokens = new Set(text.match(/@.+?(?=\s)/g))
  const mentioned = members.filter(({ nickname }) => tokens.has(`@${nickname}`)).map(({ im_uid }) => im_uid)
  return isOwner && text.includes(`@${mentionOfAll}`) ? [...mentioned, everybody] : mentioned
}
