/*
 * Checks how the stored conversation lists are reordered, trimmed and edited. Each test starts
 * from the same three lists of one signed-in user and reads the result back from storage.
 */
import { beforeEach, expect, test } from 'vitest'
import type { ConversationRecord } from '@/api/chat-record'
import { storage } from '@/platform/storage'
import {
  getCurrentUserConversationListStorage,
  handleGetStorage,
  moveToTopConversation,
  removeConversationItem,
  setCurrentConsultConversationStorage,
  setCurrentServiceConversationStorage,
  setCurrentUserConversationListStorage,
  updateConversationPinned,
  updateConversationRemark,
  updateConversationUnreadCount,
} from './im-conversation-cache'
import { initImStorage } from './im-helper'

const row = (conversation_id: string, is_pinned = 0) =>
  ({ conversation_id, is_pinned, unread_count: 2 }) as ConversationRecord
/**
 * Two pinned rows come first; the id "4" lets a test look it up as a number.
 */
const rows = [row('A', 1), row('B', 1), row('C'), row('4')]
const ids = (list = getCurrentUserConversationListStorage()) =>
  list.map((each) => each.conversation_id).join('')

beforeEach(() => {
  storage.clear()
  // The keys of the lists end in the user's id, so the user must be stored before the lists.
  initImStorage({ id: '7', sig: '', name: '', avatar: '' })
  setCurrentUserConversationListStorage(rows)
  setCurrentConsultConversationStorage([row('A'), row('X')])
  setCurrentServiceConversationStorage(rows)
})

// C and 4 stop below the pinned A and B, the pinned B goes to the very top, and X is not in this
// list.
test.each([
  ['4', 'AB4C'],
  [4, 'AB4C'],
  ['C', 'ABC4'],
  ['B', 'BAC4'],
  ['X', 'ABC4'],
])('moves %s to the top: %s', (id, order) => {
  moveToTopConversation(id)
  expect(ids()).toBe(order)
})

test.each([
  ['A', 'BC4', 'X'],
  ['C', 'AB4', 'AX'],
  ['Z', 'ABC4', 'AX'],
])('removes %s from both lists', (id, users, consults) => {
  removeConversationItem(id)
  expect([ids(), ids(handleGetStorage('connection'))]).toEqual([users, consults])
})

test('changes one row of one list', () => {
  updateConversationPinned('C', 1, 'service')
  updateConversationRemark('C', '老李')
  updateConversationUnreadCount('C', 0)
  updateConversationUnreadCount('Z', 0)
  // Comparing whole lists also shows that pinning in the service list leaves this one alone, and
  // that the unknown Z adds nothing.
  expect(handleGetStorage()).toEqual([
    rows[0],
    rows[1],
    { ...rows[2], remark: '老李', unread_count: 0 },
    rows[3],
  ])
  expect(handleGetStorage('service')).toEqual([rows[0], rows[1], { ...rows[2], is_pinned: 1 }, rows[3]])
})
