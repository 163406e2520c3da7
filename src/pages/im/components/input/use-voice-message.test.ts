/*
 * Runs the voice button's composable in a mounted component with fake timers and a mocked
 * recorder, and checks what reaches `send` and the toast. Each test begins a press, lets fake time
 * pass through `hold`, lifts the finger and then flushes what is still pending. The tests reach
 * the composable through `voice`, which is set anew by each mount.
 */
import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { defineComponent, h, provide, shallowRef } from 'vue'
import type { ConversationRecord } from '@/api/chat-record'
import { fileAddress } from '@/platform/files'
import { pageKey } from '@/platform/pages'
import { startRecording, type Recording } from '@/platform/recorder'
import { $chat, type Chat } from '../chat-host'
import { useVoiceMessage } from './use-voice-message'

vi.mock('@/platform/recorder')
vi.mock('../message-element/voice-player', () => ({ stopVoice() {} }))

/**
 * `sound` has five characters, which is the size of 5 expected below.
 */
const recording = { stop: vi.fn(async () => fileAddress(new File(['sound'], '1.wav'))), cancel: vi.fn() }
const send = vi.fn()
const open = vi.fn()
let voice: ReturnType<typeof useVoiceMessage>

beforeEach(() => {
  vi.useFakeTimers()
  vi.clearAllMocks()
  vi.mocked(startRecording).mockResolvedValue(recording)
  const conversation = shallowRef({ id: 7, type: 'C2C' } as ConversationRecord)
  const toast = shallowRef({ open, close() {} })
  // A child of its own, because `inject` does not see what the same component provides.
  const Button = defineComponent(() => {
    voice = useVoiceMessage()
    return () => h('button')
  })
  mount(
    defineComponent(() => {
      provide(pageKey, { hooks: {} } as never)
      provide($chat, { conversation, toast, send } as unknown as Chat)
      return () => h(Button)
    }),
  )
})
afterEach(() => void vi.useRealTimers())

const hold = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds)

test('a held button sends what was said', async () => {
  void voice.begin()
  await hold(2600)
  voice.finish()
  // Advances by nothing, but lets the awaits behind `finish` settle before the checks.
  await hold(0)
  const cloud = expect.objectContaining({
    dialog_id: 7,
    audioData: { duration: 2600, tempFilePath: '', fileSize: 5 },
  })
  // 2600 ms round to 3 seconds here, while `audioData` keeps the milliseconds.
  const payload = { url: '', second: 3, size: 5 }
  expect(send).toHaveBeenCalledExactlyOnceWith(
    { type: 'TIMSoundElem', payload, cloud },
    expect.stringContaining('blob:'),
  )
})

test('a minute gives one message, and lifting the finger later no other', async () => {
  void voice.begin()
  // The timer has ended the press at 60,000 ms, so the `finish` after 65,000 finds no press and
  // returns.
  await hold(65_000)
  expect(voice.press.value).toBeUndefined()
  voice.finish()
  await hold(0)
  expect(send).toHaveBeenCalledOnce()
})

test('nothing is recorded when the user allows it after the finger has left', async () => {
  // Keeps the promise's resolver, so that the recorder can start after `finish` has run.
  let allow = (_: Recording) => {}
  vi.mocked(startRecording).mockReturnValue(new Promise((resolve) => (allow = resolve)))
  void voice.begin()
  await hold(1500)
  voice.finish()
  allow(recording)
  await hold(0)
  expect(recording.cancel).toHaveBeenCalledOnce()
  expect(send).not.toHaveBeenCalled()
})

test.each<[string, () => Promise<unknown>, told: string[]]>([
  ['a short press', () => hold(800), ['录音时间不能小于1秒']],
  [
    'a finger that slid away',
    async () => {
      await hold(3000)
      voice.press.value!.cancels = true
    },
    [],
  ],
])('%s sends nothing', async (_, press, told) => {
  void voice.begin()
  await press()
  voice.finish()
  await hold(0)
  expect(recording.stop).not.toHaveBeenCalled()
  expect(recording.cancel).toHaveBeenCalledOnce()
  // Sliding away is the user's own choice and gives no toast; 800 ms are below the limit of 1000
  // and give one.
  expect(open.mock.calls.map(([{ content }]) => content)).toEqual(told)
})
