import { defineStore } from 'pinia'
import { shallowRef } from 'vue'

/** What a page that lists conversations offers to incoming messages. */
export interface ConversationListPage {
  updateConversationList(message?: unknown): void
}

/** What the open chat page offers to incoming messages. */
export interface ChatPage {
  messageReceived(event: { data: unknown[] }): void
  messageRevoked(event: { data: unknown[] }): void
  removeMessageElement?(message: unknown): void
}

/** Pages register themselves and withdraw when they go, so that none that has gone is ever called. */
export const useImStore = defineStore('im', () => {
  const conversationListPageInstance = shallowRef<ConversationListPage>()
  const chatPageInstance = shallowRef<ChatPage>()
  return {
    conversationListPageInstance,
    chatPageInstance,
    saveConversationListPageInstance: (page?: ConversationListPage) =>
      void (conversationListPageInstance.value = page),
    saveChatPageInstance: (page?: ChatPage) => void (chatPageInstance.value = page),
  }
})
