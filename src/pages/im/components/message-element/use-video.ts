import { computed, inject } from 'vue'
import type { MessageRecord } from '@/api/chat-record'
import { $messages } from '../chat-host'
import { cloudOf } from '../message-data'

/** A clip of the chat, played over the whole screen; one from another client may have no file to play. */
export function useVideo(message: () => MessageRecord) {
  const host = inject($messages)!
  const cloud = computed(() => cloudOf(message()))
  const isWide = computed(() => {
    const { snapshot_width = 0, snapshot_height = 0 } = message().payload
    return snapshot_width > snapshot_height
  })

  function play() {
    const url = cloud.value.videoData?.tempFilePath
    if (url) host.playVideo(url, isWide.value)
  }

  return { cover: computed(() => cloud.value.coverUrl ?? message().payload.snapshot_url), isWide, play }
}
