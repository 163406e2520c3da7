import { expect, test } from 'vitest'
import type { MessageRecord } from '@/api/chat-record'
import { actionsFor, placeActions } from './message-actions'

const message = (type: string, from: string, age: number, data = '') =>
  ({ type, from, time: Date.now() / 1000 - age, payload: { data } }) as MessageRecord

test.each([
  ['an own text', message('TIMTextElem', '7', 10), 'copy quote revoke'],
  ["somebody's picture", message('TIMImageElem', '8', 10), 'quote'],
  ['an own card', message('TIMCustomElem', '7', 10, 'order-message'), 'revoke'],
  ['an own card later', message('TIMCustomElem', '7', 180, 'order-message'), 'delete'],
  ["somebody's old text", message('TIMTextElem', '8', 180), 'copy delete quote'],
])('offers for %s: %s', (_, record, actions) => {
  expect(actionsFor(record, '7').join(' ')).toBe(actions)
})

const box = { width: 200, height: 60 }

test.each([
  ['above', { top: 300, left: 30, width: 100, height: 40 }, { arrow: 'bottom', top: 225, left: 20 }],
  [
    'below one near the top',
    { top: 100, left: 150, width: 80, height: 40 },
    { arrow: 'top', top: 155, left: 90 },
  ],
  ['within the right edge', { top: 300, left: 300, width: 60, height: 40 }, { left: 155 }],
])('stands %s', (_, target, place) => {
  expect(placeActions(target, box, 375)).toMatchObject(place)
})
