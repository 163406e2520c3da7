/*
 * Sends local files as document messages. `useFile` opens the chooser and checks the type and size
 * of what was chosen, then passes its address to the function from `useFileMessage`. That function
 * checks neither, since it also serves callers with files from elsewhere, such as pictures that
 * cannot be shown as such.
 */
import { inject } from 'vue'
import { fileAt } from '@/platform/files'
import type { LocalFileRecord } from '@/utils/file-utils'
import { documentKinds, useChooseFile } from '@/utils/mixins/choose-file-mixin'
import { $chat } from '../chat-host'

const allowUploadType = (
  'xmind pages numbers doc docx dot dotx wps wpt rtf txt ppt pptx pot potx pps ppsx dps dpt pdf rar zip 7z xls xlsx ' +
  'et ett vsd mindmanager bmp jpg jpeg png gif cd wave aiff mpeg mp3 mpeg-4 midi wma realaudio vqf oggvorbis amr ape ' +
  'flac aac wmv asf asx 3gp mp4 rm rmvb'
).split(' ')
/**
 * In bytes: 31457280, which is itself still allowed.
 */
const largest = 30 * 1024 * 1024

/** Sends a local file as a document, whose message shows how far its upload is. */
export function useFileMessage() {
  const { conversation, send } = inject($chat)!

  return (path: string) => {
    // The address must belong to a file that is still held locally, since its name and size are
    // read here and go into the message before the upload.
    const { name, size } = fileAt(path)!
    // The caller does not wait for the upload; the chat's `send` reports a failure itself.
    void send(
      {
        type: 'TIMFileElem',
        payload: { url: '', fileName: name, fileSize: size },
        cloud: { dialog_id: conversation.value.id, from_lawyer: 1 },
      },
      path,
    )
  }
}

/** Lets the user choose a document, and sends it. */
export function useFile() {
  const { toast } = inject($chat)!
  const send = useFileMessage()

  function sendFile({ url, filesize, imagetype }: LocalFileRecord) {
    if (!allowUploadType.includes(imagetype))
      return toast.value?.open({ content: '当前存在不支持上传的文件类型' })
    if (filesize > largest) return toast.value?.open({ content: '文件最大允许30M' })
    send(url)
  }

  const { chooseFile } = useChooseFile(toast, sendFile)
  return () => chooseFile(documentKinds)
}
