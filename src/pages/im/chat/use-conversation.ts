import { shallowRef, type Ref } from 'vue'
import { $api } from '@/api'
import type { ChatPageParams, ConversationQuery, ConversationRecord } from '@/api/chat-record'
import { answerOf, CallFailure } from '@/api/request'
import { emit, on } from '@/platform/bus'
import { loadFailure } from '@/utils/mixins/use-loaded'
import type { PageToast } from '@/utils/page-toast'

export const isOrdinary = (conversation_id: unknown) => /C2C|GROUP/.test(String(conversation_id))

/** Lists open the chat with their whole row, which is enough to begin with. */
function knownFrom(params: ChatPageParams): ConversationRecord | undefined {
  const { id, type, conversation_id, user_profile, group_profile, acceptType } = params
  const isWhole = id && type && (user_profile || group_profile) && isOrdinary(conversation_id) && !acceptType
  return isWhole ? (params as ConversationRecord) : undefined
}

/** Pages name the conversation in several ways. */
function firstQuery({
  from,
  data,
  afterEditeOrderData,
  createConversationData,
  conversation_id,
}: ChatPageParams): ConversationQuery {
  if (afterEditeOrderData) {
    const { _conversation_id, _to_user_id, _type } = afterEditeOrderData
    return { conversation_id: _conversation_id, to_user_id: _to_user_id, type: _type }
  }
  if (from === 'user') return { conversation_id: 0, ...data }
  if (from === 'consultId' && data?.consultId) return { id: data.consultId }
  return { conversation_id, ...createConversationData }
}

function queryOf(params: ChatPageParams): ConversationQuery {
  const { id, acceptType, conversation_id, dialog_id, entrance_id } = params
  const query = { ...firstQuery(params), ...(id && { id }) }
  const isWaiting = acceptType === 'acceptType' || acceptType === 'servicing'
  const isService = isWaiting || (typeof conversation_id === 'string' && !isOrdinary(conversation_id))
  const over = acceptType === 'overService' && { type: 'CUSTOMER_SERVICE', entrance_id }
  if (!isService) return { ...query, ...over }
  return {
    ...query,
    id: dialog_id || conversation_id || id,
    conversation_id: undefined,
    type: 'CUSTOMER_SERVICE',
    ...over,
  }
}

/** Unread messages are read as soon as they were in sight for a moment. */
const readingTime = 550

/** The conversation that a chat shows, looked up by what the page was opened with. */
export function useConversation(params: ChatPageParams, toast: Readonly<Ref<PageToast | null>>) {
  const conversation = shallowRef(knownFrom(params))
  const failure = shallowRef<string>()
  let timer: ReturnType<typeof setTimeout> | undefined

  async function lookUp(): Promise<boolean> {
    failure.value = undefined
    try {
      conversation.value = await answerOf($api.dialog.getInfo(queryOf(params)))
    } catch (reason) {
      const msg = reason instanceof CallFailure ? reason.msg : ''
      if (!conversation.value) failure.value = loadFailure(reason)
      else if (msg) toast.value?.open({ content: msg })
      return false
    }
    void resetUnread()
    return true
  }

  async function resetUnread(force?: 1): Promise<boolean> {
    clearTimeout(timer)
    const { id } = conversation.value!
    const [, response] = await $api.dialog.initUnreadNum({ id, force })
    const isDone = response?.data.code === 1
    // Who leaves at once is back at the list before the answer.
    if (isDone) emit('conversations-changed')
    return isDone
  }

  /** One reset for a burst of messages. */
  function resetUnreadSoon() {
    clearTimeout(timer)
    // Who hears a group again was taken back into it; the lookup reads, too.
    timer = setTimeout(() => void (conversation.value!.is_quit ? lookUp() : resetUnread()), readingTime)
  }

  on('messages-missed', () => void (failure.value && lookUp()))
  // The server no longer answers for this group.
  on('removed-from-group', (group_id) => {
    const known = conversation.value
    if (known?.group_profile?.group_id === group_id) conversation.value = { ...known, is_quit: 1 }
  })

  return { conversation, failure, lookUp, resetUnread, resetUnreadSoon }
}
