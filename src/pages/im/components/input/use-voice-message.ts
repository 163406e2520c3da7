/*
 * Turns a press of the voice button into a recording and sends it if it was held long enough.
 * `begin` sets up the press and waits for permission and recorder; `finish`, called by the finger
 * or the timer, takes both away and either delivers or discards. `press` also serves as the token
 * by which a slow start learns whether it is still wanted.
 */
import { inject, onScopeDispose, shallowReactive, shallowRef } from 'vue'
import { fileAt } from '@/platform/files'
import { onHide } from '@/platform/pages'
import { $globalPermissionCheck, gotoAppPermissionSetting, withheld } from '@/platform/permissions'
import { startRecording, type Recording } from '@/platform/recorder'
import { busyToast, permissionToast } from '@/utils/page-toast'
import { $chat, senderData } from '../chat-host'
import { stopVoice } from '../message-element/voice-player'

const shortest = 1000
const longest = 60_000

/** One press of the voice button, which gives one message at most. */
interface Press {
  begun: number
  /** The finger is where lifting it sends nothing. */
  cancels: boolean
}

export function useVoiceMessage() {
  const { conversation, toast, send } = inject($chat)!
  const press = shallowRef<Press>()
  let recording: Recording | undefined
  let timer: ReturnType<typeof setTimeout> | undefined

  // Gives undefined when there is nothing to record, after telling the user why. A refused check
  // and a `NotAllowedError` both fall through to the permission toast at the end.
  async function start(): Promise<Recording | undefined> {
    if (withheld) return void toast.value?.open({ content: withheld })
    try {
      // The inner `await` matters: without it a rejected start would leave the function instead of
      // reaching the `catch`.
      if ((await $globalPermissionCheck('RECORD')) > 0) return await startRecording()
    } catch (error) {
      const { name, message } = error as Error
      if (name !== 'NotAllowedError') {
        const reason = JSON.stringify({ errMsg: message })
        return void toast.value?.open({ content: `录音失败${reason}`, duration: 1 })
      }
    }
    toast.value?.open({ ...permissionToast('麦克风'), onClose: gotoAppPermissionSetting })
  }

  async function begin() {
    stopVoice()
    // Reactive, so that a change of `cancels` alone is noticed; `own` is the same object, which
    // the comparison below relies on.
    const own = (press.value = shallowReactive({ begun: Date.now(), cancels: false }))
    const started = await start()
    // The finger may have left to answer the phone's question.
    if (press.value !== own) return started?.cancel()
    if (!started) return void (press.value = undefined)
    recording = started
    timer = setTimeout(finish, longest)
  }

  /** The finger leaves, or the time is over. */
  function finish() {
    const [own, sound] = [press.value, recording]
    if (!own) return
    clearTimeout(timer)
    // Emptied before anything else happens, so a second `finish` for the same press stops at the
    // guard above.
    press.value = recording = undefined
    const duration = Date.now() - own.begun
    // Time counts from the press, not from the recorder's start. After 1500 ms without a recorder,
    // nothing is sent or told, and `begin` discards the recording once it arrives.
    if (!own.cancels && duration >= shortest && sound) return void deliver(sound, duration)
    sound?.cancel()
    if (!own.cancels && duration < shortest)
      toast.value?.open({ content: '录音时间不能小于1秒', duration: 1 })
  }

  function cancel() {
    // Marked first, so that `finish` discards the sound and shows no toast about a short press.
    if (press.value) press.value.cancels = true
    finish()
  }
  onHide(cancel)
  onScopeDispose(cancel)

  // Runs when `press` and `recording` are already empty, so a new press can begin while this sound
  // is processed.
  async function deliver(sound: Recording, duration: number) {
    toast.value?.open(busyToast('语音处理中'))
    try {
      const path = await sound.stop()
      const { size } = fileAt(path)!
      toast.value?.close()
      const payload = { url: '', second: Math.round(duration / 1000), size }
      const audioData = { duration, tempFilePath: '', fileSize: size }
      void send(
        { type: 'TIMSoundElem', payload, cloud: { audioData, ...senderData(conversation.value) } },
        path,
      )
    } catch (error) {
      console.warn(error)
      toast.value?.open({ content: '音频消息处理失败', duration: 1 })
    }
  }

  return { press, begin, finish, cancel }
}
