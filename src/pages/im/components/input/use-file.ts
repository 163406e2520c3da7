import { inject } from 'vue'
import { uploadEntry } from '@/api/upload'
import { releaseFile } from '@/platform/files'
import type { LocalFileRecord } from '@/utils/file-utils'
import { documentKinds, useChooseFile } from '@/utils/mixins/choose-file-mixin'
import { FILESTATUS } from '@/utils/upload-slot'
import { $chat, senderData } from '../chat-host'

const allowUploadType = (
  'xmind pages numbers doc docx dot dotx wps wpt rtf txt ppt pptx pot potx pps ppsx dps dpt pdf rar zip 7z xls xlsx ' +
  'et ett vsd mindmanager bmp jpg jpeg png gif cd wave aiff mpeg mp3 mpeg-4 midi wma realaudio vqf oggvorbis amr ape ' +
  'flac aac wmv asf asx 3gp mp4 rm rmvb'
).split(' ')
const largest = 30 * 1024 * 1024

/** Sends a document, whose message shows how far its upload is. */
export function useFile() {
  const { conversation, toast, insert } = inject($chat)!

  async function sendFile({ url, filename, filesize, imagetype }: LocalFileRecord) {
    if (!allowUploadType.includes(imagetype))
      return toast.value?.open({ content: '当前存在不支持上传的文件类型' })
    if (filesize > largest) return toast.value?.open({ content: '文件最大允许30M' })
    const { row, send } = insert({
      type: 'TIMFileElem',
      payload: { url: '', fileName: filename, fileSize: filesize },
      cloud: senderData(conversation.value),
    })
    const { outcome, abort } = uploadEntry({ url, filename }, ({ progress }) => {
      const _status = progress < 100 ? FILESTATUS.UPLOADING : FILESTATUS.UPLOADED
      Object.assign(row, { _progress: progress, _status })
    })
    Object.assign(row, { _progress: 0, _status: FILESTATUS.PREUPLOAD, _uploadTask: { abort } })
    const { file: fileData, failure } = await outcome
    releaseFile(url)
    if (fileData) await send({ fileData, dialog_id: conversation.value.id, from_lawyer: 1 })
    else if (failure !== 'aborted') row._status = FILESTATUS.UPLOADFAIL
  }

  const { chooseFile } = useChooseFile(toast, sendFile)
  return () => chooseFile(documentKinds)
}
