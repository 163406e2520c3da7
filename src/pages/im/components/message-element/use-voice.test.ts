/*
 * Tests the voice composable together with the real player module, on top of a fake `Audio` and a
 * page that holds two list messages and a quote. The tests move `currentTime` by hand to stand for
 * progress, then read the kept positions from storage. Storage is cleared before each test, while
 * the fake player is one object for the whole file.
 */
import { flushPromises } from '@vue/test-utils'
import { defineComponent, h, provide, reactive, shallowRef } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import type { MessageRecord } from '@/api/chat-record'
import type { ApiCallResult } from '@/api/request'
import { navigateTo } from '@/platform/pages'
import { mountPages } from '@/platform/pages/testing'
import { storage } from '@/platform/storage'
import { KX_IM_AUDIO_MESSAGE_CONTINUE_PLAYING_STORAGE_NAME as positionsKey } from '@/utils/im-storage-keys'
import { $messages } from '../chat-host'
import { useVoice } from './use-voice'

/** Forgets its place with a new source, as a phone's player does. */
const player = vi.hoisted(() => {
  class Player extends EventTarget {
    currentTime = 0
    paused = true
    ended = false
    address = ''
    set src(address: string) {
      this.address = address
      this.currentTime = 0
    }
    play() {
      this.paused = this.ended = false
      return Promise.resolve()
    }
    /**
     * Sends no event, unlike `finish`; `stopVoice` does its work without one.
     */
    pause() {
      this.paused = true
    }
    /**
     * Follows the browser's order: `pause` comes first, with `ended` already true. The module's
     * pause handler must ignore that one, or the end would be kept as a position to go on from.
     */
    finish() {
      this.paused = this.ended = true
      this.dispatchEvent(new Event('pause'))
      this.dispatchEvent(new Event('ended'))
    }
  }
  const only = new Player()
  // Must be in place before the player module loads, since that creates its `Audio` on import;
  // `vi.hoisted` runs ahead of imports. It is a plain function because an arrow function can't be
  // called with `new`, and the object it returns becomes the result.
  vi.stubGlobal('Audio', function () {
    return only
  })
  return only
})

/**
 * The id doubles as the file's address, so `player.address` tells which message plays.
 */
const voice = (id: string, second: number) =>
  reactive({
    message_id: id,
    conversation_type: 'C2C',
    payload: { second },
    cloud_custom_data: JSON.stringify({ audioData: { tempFilePath: id } }),
  }) as MessageRecord

const positions = () => storage.get(positionsKey)

beforeEach(() => storage.clear())

/** The long and the short message of a list, and a quote of the long one. */
async function openChat() {
  const markHeard = vi
    .spyOn($api.chats, 'setAudioRead')
    .mockReset()
    .mockResolvedValue([null, { data: { code: 1 } }] as ApiCallResult<never>)
  // 18 seconds are above the ten from which a position is kept, 9 are below.
  const rows = [voice('long', 18), voice('short', 9)]
  const voices: ReturnType<typeof useVoice>[] = []
  const elements = defineComponent(() => {
    voices.push(...rows.map((row) => useVoice(() => row)))
    const quoted = voice('long', 18)
    voices.push(useVoice(() => quoted, true))
    return () => null
  })
  const page = defineComponent(() => {
    provide($messages, {
      conversation: shallowRef({ id: 1 }),
      isService: false,
      toast: shallowRef(null),
      playVideo: () => {},
      showText: () => {},
      // Lets the quote find the list's row of the same message, which is a separate object.
      rowOf: ({ message_id }) => rows.find((row) => row.message_id === message_id),
      remove: () => {},
    })
    return () => h(elements)
  })
  await mountPages({ '/chat': page, '/other': () => null })
  const [long, short, quoted] = voices
  return { long, short, quoted, rows, markHeard }
}

test('a long message goes on where another one has ended it', async () => {
  const { long, short } = await openChat()
  long.play()
  player.currentTime = 4
  short.play()
  // Starting the short one stopped the long one at 4 and stored that.
  expect(positions()).toEqual({ long: 4 })
  expect([long.canContinue.value, short.isPlaying.value]).toEqual([true, true])
  // This progress belongs to the short message, which has no key, so it must not turn up in
  // storage or in the long one's place.
  player.currentTime = 3
  long.play()
  expect([player.address, player.currentTime]).toEqual(['long', 4])
  expect([long.canContinue.value, short.canContinue.value]).toEqual([false, false])
  player.finish()
  // Heard to the end, the long message loses its entry.
  expect(positions()).toEqual({})
  expect([long.isPlaying.value, long.canContinue.value]).toEqual([false, false])
})

test('a quoted message always starts anew, and is heard in the list, too', async () => {
  const { long, quoted, rows, markHeard } = await openChat()
  // A kept position that the quote must neither use nor overwrite.
  storage.set(positionsKey, { long: 4 })
  // The second tap shows that the quote starts at 0 again and that the server is told only once,
  // since the row is marked by then.
  for (let tap = 0; tap < 2; tap++) {
    quoted.play()
    expect([player.address, player.currentTime, long.isPlaying.value]).toEqual(['long', 0, false])
    player.currentTime = 7
    await flushPromises()
  }
  expect(rows[0].kx_audio_unread).toBe(false)
  expect(markHeard.mock.calls).toEqual([[{ message_id: 'long', type: 'C2C' }]])
  expect(positions()).toEqual({ long: 4 })
})

test('nothing plays on behind another page', async () => {
  const { long } = await openChat()
  long.play()
  player.currentTime = 5
  // Waits until the navigation has succeeded, as leaving the page is what stops the voice.
  await new Promise<void>((success) => navigateTo({ url: '/other', success }))
  expect([player.paused, positions()]).toEqual([true, { long: 5 }])
})
