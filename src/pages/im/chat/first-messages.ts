import type { ChatPageParams } from '@/api/chat-record'
import { getUserInfo } from '@/utils/userInfo'
import { customDraft, type ChatDraft } from '../components/chat-host'

/** What the page that opened the chat wants said there: an order that was edited, or who began the group. */
export function firstMessages({ afterEditeOrderData: order, afterIsInitiateGroup }: ChatPageParams) {
  const messages: ChatDraft<'TIMCustomElem'>[] = []
  if (order) {
    const { order_id, image_url, title, price, status } = order
    messages.push(customDraft('order', '[订单]', { order_id, image_url, title, price, status }))
  }
  if (afterIsInitiateGroup) {
    const text = `${getUserInfo()?.name ?? ''}发起了群聊。本群成员来自同一组织，为内部群，请放心安全沟通`
    messages.push(customDraft('system-text', text, { text, theme: 'block' }))
  }
  return messages
}
