/*
 * Checks how a conversation row is labelled: partnerOf gives title, picture and tags, lineOf the
 * line below. Each case overrides a few fields of one common record.
 */
import { expect, test } from 'vitest'
import type { ConversationRecord } from '@/api/chat-record'
import { defaultAvatarBase64 } from '@/utils/default-avatar'
import { lineOf, partnerOf } from './conversation-look'

const user_profile = { user_id: 1, nick: '王思砚', avatar: 'user.png', source: '小程序' }
const group_profile = {
  group_id: '1',
  name: '装修案',
  avatar: 'group.png',
  group_member_num: 3,
  project_type_text: '民事诉讼',
}
const last_message = { nick: '丁晓岚', message_for_show: '原件在您桌上', last_time: 1 }

type Fields = Partial<ConversationRecord>
/**
 * Later fields win, so a case can also replace last_message with null.
 */
const row = (fields: Fields) =>
  ({ user_profile, group_profile, last_message, ...fields }) as ConversationRecord

// The cases show that a remark replaces the nickname, and that the chat type "lawyer" brings back
// the user's own picture and, for a system conversation, the name.
test.each<[Fields, string, string, string]>([
  [{ type: 'C2C' }, '王思砚', 'user.png', ''],
  [{ type: 'C2C', remark: '王女士' }, '王女士', 'user.png', ''],
  [{ type: 'GROUP' }, '装修案', 'group.png', '民事诉讼'],
  [{ type: 'CUSTOMER_VIP' }, '王思砚', defaultAvatarBase64, '小程序'],
  [{ type: 'CUSTOMER_VIP', chat_type: 'lawyer' }, '王思砚', 'user.png', '小程序'],
  [{ type: '@TIM#SYSTEM', chat_type: 'lawyer' }, '王思砚', 'user.png', ''],
  [{ type: '@TIM#SYSTEM' }, '系统消息', defaultAvatarBase64, ''],
])('%o is with %s', (fields, title, avatar, tags) => {
  const partner = partnerOf(row(fields))
  expect([partner.title, partner.avatar]).toEqual([title, avatar])
  // A missing tag joins as nothing, so a group without a user type yields just its project type.
  expect((partner.tags ?? []).join('')).toBe(tags)
})

const mentioned = (at_all_flag: 0 | 1) => ({
  last_message: { ...last_message, at_user_list: { at_all_flag } },
})

// The last column is the draft. An empty draft counts as none, so the mention shows; without any
// message even a real draft gives way to the placeholder.
test.each<[string, Fields, string, string | undefined]>([
  ['a draft before a mention', mentioned(0), '[草稿]好的', '好的'],
  ['a mention', mentioned(0), '丁晓岚 @了你', undefined],
  ['a mention of everyone', mentioned(1), '丁晓岚 @所有人', ''],
  ['who wrote in a group', { type: 'GROUP' }, '丁晓岚：原件在您桌上', undefined],
  ['the words of a partner', { type: 'C2C' }, '原件在您桌上', undefined],
  ['no draft before the first message', { last_message: null }, '还没有收到消息哦...', '好的'],
])('a row shows %s', (_, fields, line, draft) => {
  const { mark = '', text = '' } = lineOf(row(fields), draft)
  expect(mark + text).toBe(line)
})
