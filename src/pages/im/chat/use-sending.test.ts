import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { shallowRef } from 'vue'
import type { ConversationRecord, MessageRecord } from '@/api/chat-record'
import { mountPages } from '@/platform/pages/testing'
import { customDraft, senderData, type ChatDraft } from '../components/chat-host'
import { useSending } from './use-sending'

const conversation = shallowRef({ id: 7, type: 'C2C', conversation_id: 'C2C1009' } as ConversationRecord)
const [first, second] = [{ id: 'first' }, { id: 'second' }] as MessageRecord[]
const answerTo = (quote_message: MessageRecord): ChatDraft => ({
  type: 'TIMTextElem',
  payload: { text: '九点' },
  cloud: { quote_message, ...senderData(conversation.value) },
})

test.each<[string, ChatDraft, chosen: MessageRecord, left?: MessageRecord]>([
  ['a text ends its own quote', answerTo(first), first],
  ['a text leaves the quote that was chosen for the next one', answerTo(first), second, second],
  ['a card ends any quote', customDraft('personal', '[名片]', {}), second],
])('%s', async (_, draft, chosen, left) => {
  setActivePinia(createPinia())
  const quote = shallowRef<MessageRecord | undefined>(chosen)
  let send!: ReturnType<typeof useSending>['send']
  const setup = () => {
    ;({ send } = useSending({ conversation, quote, show: vi.fn() }))
    return () => null
  }
  await mountPages({ '/chat': { setup } })
  void send(draft)
  expect(quote.value).toBe(left)
})
