import { inject } from 'vue'
import { arePictures, choosePictures, shrinkPhoto } from '@/platform/pictures'
import { picturePermissions } from '@/utils/mixins/choose-file-mixin'
import { $chat, senderData } from '../chat-host'
import { useFileMessage } from './use-file'

const most = 9

/** Sends pictures, which stand in the chat while they are on their way. */
export function usePictures() {
  const { conversation, toast, send } = inject($chat)!
  const sendFile = useFileMessage()
  let former: Promise<void> | undefined

  async function sendPicture(path: string) {
    // An empty frame would tell nobody what has come.
    if (!(await arePictures([path]))) return sendFile(path)
    const picture = await shrinkPhoto(path).catch(() => path)
    const cloud = senderData(conversation.value)
    former = send({ type: 'TIMImageElem', payload: { url: '' }, cloud }, picture, former)
  }

  return async function sendPictures(source: keyof typeof picturePermissions) {
    if (!(await picturePermissions[source](toast))) return
    const chosen = await choosePictures(source, most)
    if (!chosen.length) return
    if (chosen.length > most) return toast.value?.open({ content: `最多可选择${most}张图片` })
    // One after the other: photos are large, and keep their order.
    for (const path of chosen) await sendPicture(path)
  }
}
