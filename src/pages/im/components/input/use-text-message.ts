import { computed, inject } from 'vue'
import { $api } from '@/api'
import { showErrorToast } from '@/platform/system'
import { useImStore } from '@/store/modules/im'
import { $chat, senderData } from '../chat-host'

/** Sends what is written, one text at a time. */
export function useTextMessage(mentionsIn: (text: string) => Promise<string[]>) {
  const { conversation, toast, text, quote, send } = inject($chat)!
  const { conversation_id } = conversation.value
  const { inCheck } = useImStore()
  const checking = computed(() => inCheck.has(conversation_id))

  async function sendTextMessage() {
    const content = text.value
    if (checking.value || !content) return
    if (!content.trim()) {
      text.value = ''
      return toast.value?.open({ content: '不能发送空白消息', duration: 1 })
    }
    await sendChecked({
      text: content,
      mentions: mentionsIn(content),
      cloud: { quote_message: quote.value, ...senderData(conversation.value) },
      verdict: $api.common.validWord(content),
    })
  }

  /** Only the composer that took the text last goes on with it. */
  async function sendChecked(checked: NonNullable<ReturnType<typeof inCheck.get>>) {
    // Leaves the field at once, so that an input method can begin the next text.
    inCheck.set(conversation_id, checked)
    const [[failure, response], atUserList] = await Promise.all([checked.verdict, checked.mentions])
    if (inCheck.get(conversation_id) !== checked) return
    const { code, data } = response?.data ?? {}
    if (failure || (code && !data?.code)) {
      inCheck.delete(conversation_id)
      return showErrorToast(failure ? '网络异常，请稍后重试' : '文本内容包含敏感词')
    }
    const payload = { text: checked.text, ...(atUserList.length && { atUserList }) }
    void send({ type: 'TIMTextElem', payload, cloud: checked.cloud })
    // The conversation has it now.
    const next = text.value
    inCheck.delete(conversation_id)
    text.value = next
  }

  const left = inCheck.get(conversation_id)
  if (left) void sendChecked({ ...left })

  return { checking, sendTextMessage }
}
