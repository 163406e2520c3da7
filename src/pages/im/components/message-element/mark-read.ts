import { $api } from '@/api'
import type { MessageRecord } from '@/api/chat-record'
import { emit } from '@/platform/bus'
import { updateBadgeCount } from '@/utils/system-badge-helper'

/** Notices are read one by one. One that could not be marked stays unread and is marked by the next tap. */
export async function markRead(message: MessageRecord) {
  const { message_id, sequence } = message
  const [, response] = await $api.chats.setRead({ message_id: message_id ?? sequence })
  if (response?.data.code !== 1) return
  message.is_read = true
  emit('updateMessageListUnreadCount')
  updateBadgeCount()
}
