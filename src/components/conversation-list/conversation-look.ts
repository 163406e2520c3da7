import type { ConversationRecord } from '@/api/chat-record'
import { defaultAvatarBase64 } from '@/utils/default-avatar'

const nothingYet = '还没有收到消息哦...'

interface LastMessage {
  nick?: string
  message_for_show?: string
}

/** What somebody wrote last, as a row shows it in one line. */
export const lastWords = (message?: LastMessage | null) =>
  message ? [message.nick, message.message_for_show].filter(Boolean).join('：') : nothingYet

/** Whom a conversation is with. Other kinds than these come from the system, which has no picture. */
export function partnerOf({ type, chat_type, remark, user_profile, group_profile }: ConversationRecord) {
  const avatar = user_profile?.avatar
  const title = remark || user_profile?.nick
  if (type === 'C2C') return { avatar, title }
  if (type === 'GROUP') {
    const tags = [group_profile?.project_type_text, group_profile?.user_type_text]
    return { avatar: group_profile?.avatar, title: remark || group_profile?.name, tags }
  }
  const isMember = type === 'CUSTOMER_VIP'
  return {
    avatar: chat_type === 'lawyer' ? avatar : defaultAvatarBase64,
    title: isMember || chat_type === 'lawyer' ? title : '系统消息',
    tags: isMember ? [user_profile?.source] : [],
  }
}

/** The line under the title, and what of it stands out. */
export function lineOf(
  { type, last_message }: ConversationRecord,
  draft?: string,
): { mark?: string; text?: string } {
  if (!last_message) return { text: nothingYet }
  if (draft) return { mark: '[草稿]', text: draft }
  const { nick, message_for_show, at_user_list } = last_message
  if (at_user_list) return { mark: `${nick} @${at_user_list.at_all_flag === 1 ? '所有人' : '了你'}` }
  return { text: type === 'GROUP' ? lastWords(last_message) : message_for_show }
}
