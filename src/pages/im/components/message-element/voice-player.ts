import { shallowRef } from 'vue'
import { on } from '@/platform/bus'
import { storage } from '@/platform/storage'
import { KX_IM_AUDIO_MESSAGE_CONTINUE_PLAYING_STORAGE_NAME as positionsKey } from '@/utils/im-storage-keys'

export interface Voice {
  url: string
  /** Under which the position is kept when it stops half-way; without one it always starts anew. */
  key?: string
  /** It can't be played here. */
  fail: () => void
}

/** One player for all chats, so one voice ends the other. */
const player = new Audio()
export const playing = shallowRef<Voice>()

const getPositions = () => storage.get<Record<string, number>>(positionsKey) ?? {}

/** Seconds from the start; 0 when there is nothing to go on with. */
export const positionOf = (key: string) => getPositions()[key] ?? 0

function keepPosition({ key }: Voice, position?: number) {
  // A position without a value leaves the stored text.
  if (key) storage.set(positionsKey, { ...getPositions(), [key]: position })
}

export function stopVoice() {
  if (!playing.value) return
  keepPosition(playing.value, player.currentTime)
  player.pause()
  playing.value = undefined
}

// Nobody else may hear the rest.
on('login-ended', stopVoice)

export function playVoice(voice: Voice) {
  // Before the player forgets where the last one was.
  stopVoice()
  player.src = voice.url
  player.currentTime = voice.key ? positionOf(voice.key) : 0
  playing.value = voice
  // A failure is reported by the player itself, too.
  player.play().catch(() => {})
}

player.addEventListener('ended', () => {
  if (playing.value) keepPosition(playing.value)
  playing.value = undefined
})
// A call or another app takes the sound away.
player.addEventListener('pause', () => {
  if (player.paused && !player.ended) stopVoice()
})
player.addEventListener('error', () => {
  playing.value?.fail()
  playing.value = undefined
})
