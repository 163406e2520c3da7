/*
 * Films a clip and sends it as a video message. `film` asks for the camera, records, and shows a
 * waiting toast while `sendClip` reads the clip's cover, length and size. A clip of unfit length
 * is refused with a toast; any other goes to the chat's `send` with its local path.
 */
import { inject } from 'vue'
import { readClip, recordClip } from '@/platform/clips'
import { requestCameraPermission } from '@/utils/mixins/choose-file-mixin'
import { errorToast, waitingToast } from '@/utils/page-toast'
import { $chat, senderData } from '../chat-host'

/** In seconds. */
const [shortest, longest] = [1, 60]

/** Sends what the phone's camera films. */
export function useClip() {
  const { conversation, toast, send } = inject($chat)!
  const refuse = (content: string) => toast.value?.open({ content, duration: 1 })

  async function sendClip(path: string) {
    const { cover, duration, width, height } = await readClip(path)
    // A clip of exactly one second is refused as well.
    if (duration <= shortest) return refuse('拍摄时间不能小于1秒')
    // One second of grace, as a recording can run slightly over: 60.8 seconds pass and are sent as
    // 61, while 61.2 are refused.
    if (duration > longest + 1) return refuse('拍摄时间不能大于60秒')
    toast.value?.close()
    const payload = {
      videoUrl: '',
      second: Math.round(duration),
      snapshotWidth: width,
      snapshotHeight: height,
    }
    const videoData = { tempFilePath: '', duration }
    const cloud = { coverUrl: cover, videoData, ...senderData(conversation.value) }
    // Not awaited, so `film` ends before the upload does, and the catch below tells only of a clip
    // that could not be prepared.
    void send({ type: 'TIMVideoFileElem', payload, cloud }, path)
  }

  return async function film() {
    if (!(await requestCameraPermission(toast))) return
    const path = await recordClip()
    if (!path) return
    // A clip takes its time; a tap on the sign lets the chat go on.
    toast.value?.open(waitingToast('处理中.....'))
    await sendClip(path).catch((error) => {
      console.warn(error)
      toast.value?.open(errorToast('视频处理失败'))
    })
  }
}
