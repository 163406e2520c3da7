/*
 * Checks how a text passes the word check on its way out, and what becomes of the field meanwhile.
 * The check is replaced by a promise that stays open until a test calls `answer`, so a test can
 * type, send again or reopen the chat while it is pending. `openChat` mounts a composer below a
 * provider of a reduced chat and renews `text` and `sendText`, which then belong to the chat
 * opened last.
 */
import { mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { defineComponent, h, provide, shallowRef, type Ref } from 'vue'
import { $api } from '@/api'
import type { ConversationRecord } from '@/api/chat-record'
import { systemLayer } from '@/platform/system'
import { useDraft } from '../../chat/use-draft'
import { $chat, type Chat } from '../chat-host'
import { useTextMessage } from './use-text-message'

type Verdict = Awaited<ReturnType<typeof $api.common.validWord>>
/**
 * The outer code tells whether the check itself worked, the inner one whether the words are
 * allowed: `verdict(1, { code: 0 })` is a working check that found banned words.
 */
const verdict = (code: number, data: { code?: number } | null) => [null, { data: { code, data } }] as Verdict

let text: Ref<string>
const send = vi.fn()
let answer = (_: Verdict) => {}
let sendText: () => unknown

beforeEach(() => {
  localStorage.clear()
  systemLayer.toast = ''
  setActivePinia(createPinia())
  vi.clearAllMocks()
  // `answer` resolves the latest check only; each new call replaces it.
  vi.spyOn($api.common, 'validWord').mockImplementation(() => new Promise((resolve) => (answer = resolve)))
  openChat()
})

function openChat() {
  text = useDraft('C2C7')
  const conversation = shallowRef({ id: 7, type: 'C2C', conversation_id: 'C2C7' } as ConversationRecord)
  const Composer = defineComponent(() => {
    sendText = useTextMessage(async () => []).sendTextMessage
    return () => h('i')
  })
  // Two components are needed because `inject` reads from ancestors, not from what the same
  // component provides.
  mount(
    defineComponent(() => {
      const chat = { conversation, toast: shallowRef(), text, quote: shallowRef(), send }
      provide($chat, chat as unknown as Chat)
      return () => h(Composer)
    }),
  )
}

// A check that reports failure lets the text go, whereas a missing verdict or no answer at all
// holds it back. A held text returns to the field, and the toast tells why.
test.each<[string, Verdict, left: string, told?: string]>([
  ['clean words', verdict(1, { code: 1 }), ''],
  ['a check that failed', verdict(0, null), ''],
  ['banned words', verdict(1, { code: 0 }), '您好', '文本内容包含敏感词'],
  ['a check without a verdict', verdict(1, null), '您好', '文本内容包含敏感词'],
  ['no answer', [{ errMsg: 'request:fail' }], '您好', '网络异常，请稍后重试'],
])('%s', async (_, given, left, told) => {
  text.value = '您好'
  const done = sendText()
  // Works only because `sendText` asks for the check before it first yields; otherwise `answer`
  // would not yet belong to this call.
  answer(given)
  await done
  expect(text.value).toBe(left)
  expect(send).toHaveBeenCalledTimes(told ? 0 : 1)
  expect(systemLayer.toast).toBe(told ?? '')
})

test('one text goes out at a time, and words typed meanwhile stay', async () => {
  text.value = '您好'
  const done = sendText()
  expect(text.value).toBe('')
  text.value = '，请问'
  // This call must end without a check of its own, since nothing would answer that one before the
  // next line.
  await sendText()
  answer(verdict(1, { code: 1 }))
  await done
  expect(send).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ payload: { text: '您好' } }))
  expect(text.value).toBe('，请问')
})

test('an app that closes during the check finds the text in its field, above what was typed behind it', async () => {
  text.value = '在路上'
  void sendText()
  text.value = '稍等'
  // A new Pinia stands for the restarted app: what the former store held in memory is gone, so the
  // pending text must have been kept elsewhere too.
  setActivePinia(createPinia())
  expect(useDraft('C2C7').value).toBe('在路上\n稍等')
})

test('a chat that is opened anew during the check sends its text once', async () => {
  text.value = '在路上'
  const left = sendText()
  // The first composer stays mounted with its check pending, while `sendText` now belongs to the
  // second one and must not send the same text again.
  openChat()
  await sendText()
  answer(verdict(1, { code: 1 }))
  await left
  await vi.waitFor(() => expect(send).toHaveBeenCalledOnce())
  expect(text.value).toBe('')
})
