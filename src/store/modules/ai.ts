/*
 * Asks the server for the assistant's services and holds the last accepted answer until the user's
 * data is reset; a failed or refused request leaves the earlier value in place.
 */
import { defineStore } from 'pinia'
import { shallowRef } from 'vue'
import { $api } from '@/api'
import type { AiTools } from '@/api/ai-record'

/** The assistant's services; nothing until they have been asked for. */
export const useAiStore = defineStore('ai', () => {
  const aiService = shallowRef<Partial<AiTools>>({})

  async function getTool() {
    const [, response] = await $api.chatgpt.chatgptTool()
    if (response?.data.code === 1) aiService.value = response.data.data
  }

  const resetUserData = () => void (aiService.value = {})

  return { aiService, getTool, resetUserData }
})
