/*
 * Checks which actions user '7' is offered, by a message's type, sender, age and status. The names
 * are joined in the order of the rule table, so reordering that table breaks these expectations.
 */
import { expect, test } from 'vitest'
import type { MessageRecord } from '@/api/chat-record'
import { actionsFor } from './message-actions'

/**
 * `age` is in seconds: 10 is within the limit of 120, 180 is past it.
 */
const message = (type: string, from: string, age: number, data = '') =>
  ({ type, from, time: Date.now() / 1000 - age, payload: { data } }) as MessageRecord

test.each([
  ['an own text', message('TIMTextElem', '7', 10), 'copy quote revoke'],
  ["somebody's picture", message('TIMImageElem', '8', 10), 'quote'],
  ['an own card', message('TIMCustomElem', '7', 10, 'order-message'), 'revoke'],
  ['an own card later', message('TIMCustomElem', '7', 180, 'order-message'), 'delete'],
  ["somebody's old text", message('TIMTextElem', '8', 180), 'copy delete quote'],
  ['a text that failed', { ...message('TIMTextElem', '7', 10), status: 'fail' as const }, 'copy delete'],
])('offers for %s: %s', (_, record, actions) => {
  expect(actionsFor(record, '7').join(' ')).toBe(actions)
})
