import { inject, shallowRef } from 'vue'
import { $api } from '@/api'
import { onUnload } from '@/platform/pages'
import { ownDebounce } from '@/utils/debounce'
import { setMessageDraft } from '@/utils/im-helper'
import { $chat, senderData } from '../chat-host'

const burst = 300

/** Sends what is written, one text at a time. */
export function useTextMessage(mentionsIn: (text: string) => string[]) {
  const { conversation, toast, text, quote, send } = inject($chat)!
  const checking = shallowRef(false)
  const later = ownDebounce()
  let hasLeft = false
  onUnload(() => (hasLeft = true))

  async function sendTextMessage() {
    const content = text.value
    if (checking.value) return
    if (!content.trim()) {
      text.value = ''
      return toast.value?.open({ content: '不能发送空白消息', duration: 1 })
    }
    checking.value = true
    const [failure, response] = await $api.common.validWord(content)
    checking.value = false
    if (failure) return failure.loginEnded || toast.value?.open({ content: '网络异常，请稍后重试' })
    const { code, data } = response.data
    if (code && !data?.code) return toast.value?.open({ content: '文本内容包含敏感词' })
    const atUserList = mentionsIn(content)
    void send({
      type: 'TIMTextElem',
      payload: { text: content, ...(atUserList.length && { atUserList }) },
      cloud: { quote_message: quote.value, ...senderData(conversation.value) },
    })
    // What was typed meanwhile stays.
    text.value = text.value.replace(content, '')
    // The page has kept the text as a draft.
    if (hasLeft) setMessageDraft(conversation.value.conversation_id, text.value)
  }

  return { checking, sendTextMessage, submitMsg: () => later(sendTextMessage, burst) }
}
