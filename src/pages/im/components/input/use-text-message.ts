import { inject, shallowRef } from 'vue'
import { $api } from '@/api'
import { onUnload } from '@/platform/pages'
import { useImStore } from '@/store/modules/im'
import { setMessageDraft } from '@/utils/im-helper'
import { $chat, senderData } from '../chat-host'

/** Sends what is written, one text at a time. */
export function useTextMessage(mentionsIn: (text: string) => Promise<string[]>) {
  const { conversation, toast, text, quote, send } = inject($chat)!
  const { conversation_id } = conversation.value
  const { inCheck } = useImStore()
  const checking = shallowRef(false)
  let hasLeft = false
  onUnload(() => (hasLeft = true))

  async function sendTextMessage() {
    const content = text.value
    if (checking.value || !content) return
    // At once, so that an input method can begin the next text.
    text.value = ''
    if (!content.trim()) return toast.value?.open({ content: '不能发送空白消息', duration: 1 })
    await sendChecked({
      text: content,
      mentions: mentionsIn(content),
      cloud: { quote_message: quote.value, ...senderData(conversation.value) },
      verdict: $api.common.validWord(content),
    })
  }

  /** Only the composer that took the text last goes on with it. */
  async function sendChecked(checked: NonNullable<ReturnType<typeof inCheck.get>>) {
    inCheck.set(conversation_id, checked)
    checking.value = true
    const { text: content, cloud } = checked
    const [[failure, response], atUserList] = await Promise.all([checked.verdict, checked.mentions])
    if (inCheck.get(conversation_id) !== checked) return
    inCheck.delete(conversation_id)
    checking.value = false
    if (failure) return failure.loginEnded || giveBack(content, '网络异常，请稍后重试')
    const { code, data } = response.data
    if (code && !data?.code) return giveBack(content, '文本内容包含敏感词')
    const payload = { text: content, ...(atUserList.length && { atUserList }) }
    void send({ type: 'TIMTextElem', payload, cloud })
  }

  /** What was typed meanwhile stays behind it. */
  function giveBack(content: string, reason: string) {
    text.value = content + text.value
    if (hasLeft) setMessageDraft(conversation_id, text.value)
    toast.value?.open({ content: reason })
  }

  const left = inCheck.get(conversation_id)
  if (left) void sendChecked({ ...left })

  return { checking, sendTextMessage }
}
