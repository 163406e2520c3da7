/*
 * Draws messages with their real elements, once as in the list and once quoted, and reads the
 * resulting text. One group checks that incomplete messages from other clients cause no complaint,
 * the other that certain messages show the expected words. Both go through `draw`, so the check
 * for a silent console applies to every row.
 */
import { defineComponent, h, provide, shallowRef } from 'vue'
import { expect, test, vi } from 'vitest'
import type { MessagePayload, MessageRecord } from '@/api/chat-record'
import { mountPages } from '@/platform/pages/testing'
import { $messages } from './chat-host'
import { elementOf, quoteElementOf } from './message-elements'

/**
 * The last kind is in no table and so stands for one that this app does not know yet.
 */
const customKinds = [
  ['personal', 'schedule', 'order', 'order-message', 'product', 'lawyer', 'phone', 'share-group'],
  ['TYPE_ORDER_SERVICE', 'comment', 'case_notice', 'system-notification', 'system-dynamic'],
  ['TYPE_INVOICE_APPLY', 'system-text', 'user_service_chat_history', 'a kind of tomorrow'],
].flat()
const ownKinds = ['TIMTextElem', 'TIMImageElem', 'TIMVideoFileElem', 'TIMLocationElem', 'TIMSoundElem']

const message = (type: string, payload: MessagePayload = {}, cloud_custom_data = '') =>
  ({ type, payload, cloud_custom_data, message_id: '1', sequence: 1, flow: 'in' }) as MessageRecord

/** What the user sees of it, in the list and quoted. */
async function draw(shown: MessageRecord) {
  const error = vi.spyOn(console, 'error')
  const warn = vi.spyOn(console, 'warn')
  const page = defineComponent(() => {
    provide($messages, {
      conversation: shallowRef({ id: 1 }),
      isService: false,
      toast: shallowRef(null),
      playVideo: () => {},
      showText: () => {},
      rowOf: () => undefined,
      remove: () => {},
    })
    // A kind without a quote element is drawn by the plain fallback here, so the second half
    // always has something to mount.
    return () => [h(elementOf(shown), { message: shown }), h(quoteElementOf(shown), { message: shown })]
  })
  const { app } = await mountPages({ '/chat': page })
  // Vue writes its warnings to the console, so an element that is given a wrong prop fails here
  // even if it still draws something.
  expect([...error.mock.calls, ...warn.mock.calls]).toEqual([])
  return app.text()
}

// Three sorts of gaps: fields that are absent, JSON that breaks off in the middle, and `null`,
// which parses well but has no fields to read.
test.each([
  ...[...ownKinds, 'TIMFileElem'].map((type) => message(type)),
  ...[...ownKinds, 'TIMFileElem'].map((type) => message(type, {}, '{"imageData":')),
  ...customKinds.map((data) => message('TIMCustomElem', { data })),
  ...customKinds.map((data) => message('TIMCustomElem', { data, extension: '{"id":' })),
  ...customKinds.map((data) => message('TIMCustomElem', { data, extension: 'null' })),
])('other clients leave fields out: $type $payload.data $payload.extension', async (bad) => {
  await draw(bad)
})

const letters = (count: number) => '字'.repeat(count)
const file = (filename: string, imagetype = 'docx') =>
  message(
    'TIMFileElem',
    { file_name: filename },
    JSON.stringify({ fileData: { id: 1, filename, imagetype } }),
  )

// A file name of 20 characters, 15 letters and `.docx`, stays whole. With 21 or more, the first 16
// characters are kept, followed by dots and the type. Prices lose their trailing zeros: `99.00`
// becomes 99 and `12.50` becomes 12.5.
test.each([
  [file(`${letters(15)}.docx`), `${letters(15)}.docx`],
  [file(`${letters(16)}.docx`), `${letters(16)}....docx`],
  [file(`${letters(18)}.docx`), `${letters(16)}....docx`],
  [
    message('TIMCustomElem', {
      data: 'order-message',
      extension: '{"id":1,"name":"合同审查","price":"99.00"}',
    }),
    '合同审查￥99 ',
  ],
  [
    message('TIMCustomElem', {
      data: 'order',
      extension: '{"order_id":1,"title":"合同审查","price":"12.50"}',
    }),
    '合同审查￥12.5',
  ],
  [
    message('TIMCustomElem', { data: 'system-text', extension: '{"type":"evaluate-laywer","text":"好评"}' }),
    '用户已对您进行评价。',
  ],
  [
    message('TIMCustomElem', {
      data: 'TYPE_INVOICE_APPLY',
      extension: '{"id":"7","title":"开票","content":"三千元"}',
    }),
    '开票三千元查看详情',
  ],
])('says what the message holds: %#', async (shown, text) => {
  // Only a part is compared, because the text of the quoted element follows that of the list.
  expect(await draw(shown)).toContain(text)
})
