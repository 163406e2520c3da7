import { inject } from 'vue'
import { choosePictures, shrinkPhoto } from '@/platform/pictures'
import {
  requestCameraPermission,
  requestReadExternalStoragePermission,
} from '@/utils/mixins/choose-file-mixin'
import { busyToast, errorToast } from '@/utils/page-toast'
import { $chat, senderData } from '../chat-host'
import { storeFile } from './store-file'

const most = 9
const permissions = { album: requestReadExternalStoragePermission, camera: requestCameraPermission }

/** Sends pictures, each as soon as it has reached the server. */
export function usePictures() {
  const { conversation, toast, send } = inject($chat)!

  async function sendPicture(path: string) {
    const imageData = await storeFile(await shrinkPhoto(path).catch(() => path))
    void send({
      type: 'TIMImageElem',
      payload: { url: imageData.fullurl },
      cloud: { imageData, ...senderData(conversation.value) },
    })
  }

  return async function sendPictures(source: keyof typeof permissions) {
    if (!(await permissions[source](toast))) return
    const chosen = await choosePictures(source, most)
    if (!chosen.length) return
    if (chosen.length > most) return toast.value?.open({ content: `最多可选择${most}张图片` })
    toast.value?.open(busyToast('上传中'))
    const sent = chosen.map(sendPicture)
    await Promise.any(sent).catch(() => {})
    toast.value?.close()
    const failed = (await Promise.allSettled(sent)).filter(({ status }) => status === 'rejected')
    if (failed.length) toast.value?.open(errorToast(`${failed.length}张图片上传失败`))
  }
}
