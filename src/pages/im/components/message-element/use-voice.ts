/*
 * Ties one voice message to the player that all chats share. `play` builds a new `Voice`, hands it
 * to the player and reports the message as heard; `isPlaying` compares that object by identity, so
 * a quote and its row in the list don't light up together.
 */
import { computed, inject, onScopeDispose, shallowRef } from 'vue'
import { $api } from '@/api'
import type { MessageRecord } from '@/api/chat-record'
import { onHide } from '@/platform/pages'
import { $messages } from '../chat-host'
import { cloudOf } from '../message-data'
import { playing, playVoice, positionOf, stopVoice, type Voice } from './voice-player'

/** Seconds; shorter messages always start anew. */
const worthKeeping = 10

const keyOf = ({ message_id, sequence }: MessageRecord) => message_id ?? String(sequence)

/** A voice message, in the list or quoted. What is quoted always starts anew. */
export function useVoice(message: () => MessageRecord, isQuoted = false) {
  const { toast, isService, rowOf } = inject($messages)!
  const voice = shallowRef<Voice>()
  const isPlaying = computed(() => Boolean(voice.value) && playing.value === voice.value)
  /** Whether it has stopped half-way. */
  const canContinue = computed(() => !isPlaying.value && positionOf(keyOf(message())) > 0)

  const tell = (content: string) => toast.value?.open({ content, duration: 1 })
  const fail = () => void tell('该音频暂不支持播放')

  // Without a response the row stays unread and nothing is told; the next `play` tries again.
  async function markHeard(row: MessageRecord) {
    const type = isService ? 'CUSTOMER_SERVICE' : row.conversation_type
    const [, response] = await $api.chats.setAudioRead({ message_id: keyOf(row), type })
    if (response?.data.code === 1) row.kx_audio_unread = false
    else if (response) tell(response.data.msg)
  }

  function play() {
    const url = cloudOf(message()).audioData?.tempFilePath
    if (!url) return fail()
    // 18 seconds get a key, 9 or a missing length get none and so start at 0.
    const isKept = !isQuoted && (message().payload.second ?? 0) >= worthKeeping
    // Tapping a long message that is already playing goes on from the same place: `playVoice`
    // stores the old voice's position before it reads the key.
    voice.value = { url, key: isKept ? keyOf(message()) : undefined, fail }
    playVoice(voice.value)
    const row = (isQuoted && rowOf(message())) || message()
    // A row without the field counts as unheard, too.
    if (row.kx_audio_unread !== false) void markHeard(row)
  }

  function stop() {
    // Another message's voice must not end because this element goes away.
    if (isPlaying.value) stopVoice()
  }
  onHide(stop)
  onScopeDispose(stop)

  return { isPlaying, canContinue, play, stop }
}
