/*
 * Tests the chat helpers: time labels, file data, conversation targets and titles, custom
 * messages, and the stored state of a sign-in. Most are tables of one input and its expected
 * result. Storage is emptied before each test, and the time tests replace the clock, which is put
 * back afterwards.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { ConversationRecord } from '@/api/chat-record'
import { storage } from '@/platform/storage'
import {
  caculateTimeago,
  clearCurrentUserConversationStorage,
  clearImStorage,
  getConversationName,
  getImUserInfoStore,
  getToAccount,
  initImStorage,
  isFromConsultMessage,
  parseCustomMessage,
  parseFileData,
} from './im-helper'

beforeEach(() => storage.clear())
afterEach(() => vi.useRealTimers())

// 6 January 2027 is a Wednesday, so Monday the 4th is named by its weekday and Sunday the 3rd, in
// the week before, by its full date. A later day shows the time alone.
test.each([
  ['2027-01-06', '2027-01-06 09:05', '09:05'],
  ['2027-01-06', '2027-01-07 09:05', '09:05'],
  ['2027-01-06', '2027-01-05 09:05', '昨天 09:05'],
  ['2027-01-06', '2027-01-04 09:05', '星期一 09:05'],
  ['2027-01-06', '2027-01-03 09:05', '2027-01-03 09:05'],
  // A Sunday ends the week that began on Monday.
  ['2027-01-10', '2027-01-05 09:05', '星期二 09:05'],
  ['2027-01-10', '2027-01-09 09:05', '昨天 09:05'],
  ['2027-01-11', '2027-01-09 09:05', '2027-01-09 09:05'],
])('on %s shows %s as %s', (today, moment, label) => {
  // Neither this text nor the moments name a zone, so both are read as local time and the labels
  // hold in any zone.
  vi.useFakeTimers({ now: new Date(`${today}T12:00`) })
  expect(caculateTimeago(new Date(moment).getTime())).toBe(label)
})

const file = { id: 3, filename: '合同.docx', filesize: 9, imagetype: 'docx', fullurl: 'f', url: 'u' }
/**
 * The extra `atime` tells the cases apart: a history row returns the stored data as it is, a sent
 * message returns it without that field.
 */
const stored = JSON.stringify({ fileData: { ...file, atime: 1 } })
/**
 * Name and size differ from the stored file, so the result shows which source was used. The second
 * dot checks that the type follows the last one.
 */
const payload = { file_name: '证据.2.pdf', file_size: 5 }

// The history spells its field `cloud_custom_data`, a live message `cloudCustomData`. Only a
// message still on its way falls back to the payload; a history row with empty custom data yields
// undefined.
test.each([
  ['a row of the history', { message_id: '1', cloud_custom_data: stored, payload }, { ...file, atime: 1 }],
  ['a sent message', { status: 'success' as const, cloudCustomData: stored, payload }, file],
  [
    'a file on its way',
    { status: '' as const, payload },
    { filename: '证据.2.pdf', filesize: 5, imagetype: 'pdf', fullurl: '', url: '' },
  ],
  ["another client's message", { message_id: '1', cloud_custom_data: '', payload }, undefined],
])('finds the file of %s', (_, message, expected) => {
  expect(parseFileData(message)).toEqual(expected)
})

const peer = { user_id: 1, nick: '李望舒', avatar: '' }
const group = { group_id: '8', name: '项目群', avatar: '', group_member_num: 3 }

// Only the first prefix is cut, so C2CC2C7 leaves C2C7, an account that itself begins with C2C. A
// CUSTOMER_VIP conversation keeps its whole id and shows the nickname in spite of a remark.
test.each<[Partial<ConversationRecord>, string, string | undefined]>([
  [{ type: 'C2C', conversation_id: 'C2CC2C7', user_profile: peer }, 'C2C7', '李望舒'],
  [{ type: 'C2C', conversation_id: 'C2C7', user_profile: peer, remark: '老李' }, '7', '老李'],
  [{ type: 'GROUP', conversation_id: 'GROUP8', group_profile: group }, '8', '项目群'],
  [{ type: 'CUSTOMER_VIP', conversation_id: 'C2C9', user_profile: peer, remark: '老李' }, 'C2C9', '李望舒'],
  [{ type: '@TIM#SYSTEM' }, '', '系统通知'],
])('knows target and title of %j', (conversation, account, name) => {
  expect(getToAccount(conversation)).toBe(account)
  expect(getConversationName(conversation as ConversationRecord)).toBe(name)
})

// "null" is valid JSON without any fields, and the last two cannot be parsed; all three must give
// false and not throw.
test.each([
  ['{"messageSource":"im_consult"}', true],
  ['{"messageSource":"chat"}', false],
  ['null', false],
  ['', false],
  ['{', false],
])('reads the source of %j', (cloudCustomData, expected) => {
  expect(isFromConsultMessage({ cloudCustomData })).toBe(expected)
})

test('reads a custom message, also with an unreadable extension', () => {
  const custom = (extension: string) => ({ payload: { data: 'schedule', description: '[日程]', extension } })
  expect(parseCustomMessage(custom('{"id":1}')).extension).toEqual({ id: 1 })
  expect(parseCustomMessage(custom('{')).extension).toBeUndefined()
})

test('keeps the conversations of a user who signs in again, until they are cleared', () => {
  const user = { id: '7', sig: 's', name: '沈亦舟', avatar: '' }
  initImStorage(user)
  storage.set('KX_IM_CONVERSATION_LIST_7', [{ id: 1 }])
  storage.set('KX_IM_RECENTLY_USED_EMOJI', ['[赞]'])
  initImStorage(user)
  expect(storage.get('KX_IM_CONVERSATION_LIST_7')).toEqual([{ id: 1 }])
  // Signing in again empties the recent emoji, while the conversations stay.
  expect(storage.get('KX_IM_RECENTLY_USED_EMOJI')).toEqual([])
  // The list's key ends in the user's id, so the list is cleared while the user is still stored.
  clearCurrentUserConversationStorage()
  clearImStorage()
  expect([getImUserInfoStore(), storage.get('KX_IM_CONVERSATION_LIST_7')]).toEqual([undefined, undefined])
})
