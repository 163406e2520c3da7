/*
 * Checks what sending does to the quote chosen in the chat, and what a quoted message carries
 * along. Each test mounts a page whose setup calls useSending, hands drafts to its send, and looks
 * at the row passed to show or at the shared quote.
 */
import { createPinia, setActivePinia } from 'pinia'
import { expect, test } from 'vitest'
import { shallowRef } from 'vue'
import type { ConversationRecord, MessageCloudData, MessageRecord } from '@/api/chat-record'
import { mountPages } from '@/platform/pages/testing'
import { parseJson } from '@/utils/plain'
import { customDraft, senderData, type ChatDraft } from '../components/chat-host'
import { useSending } from './use-sending'

const conversation = shallowRef({ id: 7, type: 'C2C', conversation_id: 'C2C1009' } as ConversationRecord)
const [first, second] = [{ id: 'first' }, { id: 'second' }] as MessageRecord[]
/**
 * The draft names its quote itself, apart from the one chosen in the chat, so the two can differ.
 */
const answerTo = (quote_message: MessageRecord): ChatDraft => ({
  type: 'TIMTextElem',
  payload: { text: '九点' },
  cloud: { quote_message, ...senderData(conversation.value) },
})

/** Sends on a chat's page; gives what the chat shows of it. */
async function openChat(quote = shallowRef<MessageRecord>()) {
  setActivePinia(createPinia())
  const shown: MessageRecord[] = []
  let send!: ReturnType<typeof useSending>['send']
  const setup = () => {
    ;({ send } = useSending({ conversation, quote, show: (row) => shown.push(row) }))
    return () => null
  }
  await mountPages({ '/chat': { setup } })
  // Nothing is awaited, so the row must be shown before send first pauses; otherwise there would
  // be none to return.
  return (draft: ChatDraft) => {
    void send(draft)
    return shown.at(-1)!
  }
}

// The last column is the quote left afterwards, undefined where it is omitted. A text that answers
// the first message clears the first but leaves the second.
test.each<[string, ChatDraft, chosen: MessageRecord, left?: MessageRecord]>([
  ['a text ends its own quote', answerTo(first), first],
  ['a text leaves the quote that was chosen for the next one', answerTo(first), second, second],
  ['a card ends any quote', customDraft('personal', '[名片]', {}), second],
])('%s', async (_, draft, chosen, left) => {
  const quote = shallowRef<MessageRecord | undefined>(chosen)
  const send = await openChat(quote)
  send(draft)
  expect(quote.value).toBe(left)
})

test('a quote goes without its own, but with all else', async () => {
  const send = await openChat()
  // Two levels deep: the inner answer quotes the first message, and its shown row is quoted by the
  // outer one.
  const { cloud_custom_data } = send(answerTo(send(answerTo(first))))
  // The custom data is JSON within JSON, so the quoted message's part is parsed separately. Only
  // the sender's data may remain there, or quotes would nest with each answer.
  const { quote_message } = parseJson<MessageCloudData>(cloud_custom_data)!
  expect(parseJson(quote_message!.cloud_custom_data)).toEqual(senderData(conversation.value))
})
