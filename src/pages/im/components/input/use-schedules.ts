/*
 * Sends each given schedule as a custom message of its own. An empty list sends nothing.
 */
import { inject } from 'vue'
import type { ScheduleCard } from '@/api/chat-record'
import { $chat, customDraft, senderData } from '../chat-host'

/** Sends schedules, one card for each. */
export function useSchedules() {
  const { conversation, send } = inject($chat)!

  return function sendSchedules(schedules: ScheduleCard[]) {
    for (const { id, type_text, title, start_end_time, relate_name, is_court } of schedules) {
      const card: ScheduleCard = { id, type_text, title, start_end_time, relate_name, is_court }
      // Not awaited and without a `former` message, so one slow delivery does not hold up the next
      // card.
      void send(customDraft('schedule', '[日程]', card, senderData(conversation.value)))
    }
  }
}
