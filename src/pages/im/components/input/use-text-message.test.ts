import { mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { defineComponent, h, provide, ref, shallowRef } from 'vue'
import { $api } from '@/api'
import type { ConversationRecord } from '@/api/chat-record'
import { pageKey } from '@/platform/pages'
import { getMessageDraft } from '@/utils/im-helper'
import { $chat, type Chat } from '../chat-host'
import { useTextMessage } from './use-text-message'

type Verdict = Awaited<ReturnType<typeof $api.common.validWord>>
const verdict = (code: number, data: { code?: number } | null) => [null, { data: { code, data } }] as Verdict

const text = ref('')
const send = vi.fn()
const open = vi.fn()
const unload = new Set<() => unknown>()
let answer = (_: Verdict) => {}
let sendText: () => unknown

beforeEach(() => {
  setActivePinia(createPinia())
  vi.clearAllMocks()
  vi.spyOn($api.common, 'validWord').mockImplementation(() => new Promise((resolve) => (answer = resolve)))
  openChat()
})

function openChat() {
  const conversation = shallowRef({ id: 7, type: 'C2C', conversation_id: 'C2C7' } as ConversationRecord)
  const Composer = defineComponent(() => {
    sendText = useTextMessage(async () => []).sendTextMessage
    return () => h('i')
  })
  mount(
    defineComponent(() => {
      provide(pageKey, { hooks: { unload } } as never)
      const chat = { conversation, toast: shallowRef({ open }), text, quote: shallowRef(), send }
      provide($chat, chat as unknown as Chat)
      return () => h(Composer)
    }),
  )
}

test.each<[string, Verdict, left: string, told?: string]>([
  ['clean words', verdict(1, { code: 1 }), ''],
  ['a check that failed', verdict(0, null), ''],
  ['banned words', verdict(1, { code: 0 }), '您好', '文本内容包含敏感词'],
  ['a check without a verdict', verdict(1, null), '您好', '文本内容包含敏感词'],
  ['no answer', [{ errMsg: 'request:fail' }], '您好', '网络异常，请稍后重试'],
])('%s', async (_, given, left, told) => {
  text.value = '您好'
  const done = sendText()
  answer(given)
  await done
  expect(text.value).toBe(left)
  expect(send).toHaveBeenCalledTimes(told ? 0 : 1)
  expect(open.mock.calls.map(([{ content }]) => content)).toEqual(told ? [told] : [])
})

test('one text goes out at a time, and words typed meanwhile stay', async () => {
  text.value = '您好'
  const done = sendText()
  expect(text.value).toBe('')
  text.value = '，请问'
  await sendText()
  answer(verdict(1, { code: 1 }))
  await done
  expect(send).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ payload: { text: '您好' } }))
  expect(text.value).toBe('，请问')
})

test('a refused text whose writer has left waits for him as a draft, before what he typed behind it', async () => {
  text.value = '在路上'
  const done = sendText()
  text.value = '稍等'
  unload.forEach((run) => run())
  answer(verdict(1, { code: 0 }))
  await done
  expect(getMessageDraft('C2C7')).toBe('在路上稍等')
})

test('a chat that is opened anew during the check sends its text once', async () => {
  text.value = '在路上'
  const left = sendText()
  openChat()
  await sendText()
  answer(verdict(1, { code: 1 }))
  await left
  await vi.waitFor(() => expect(send).toHaveBeenCalledOnce())
  expect(text.value).toBe('')
})
