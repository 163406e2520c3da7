import type { MessageCloudData, MessageRecord } from '@/api/chat-record'
import { pageUrl } from '@/platform/pages'
import { pointIn } from '@/platform/position'
import { parseCustomMessage, parseFileData, type FileData } from '@/utils/im-helper'
import { $navigateTo } from '@/utils/navigator'
import { parseJson } from '@/utils/plain'

type Content = Pick<MessageRecord, 'cloud_custom_data' | 'payload'>

/** What the app hangs on its messages; other clients hang nothing or less. */
export const cloudOf = ({ cloud_custom_data }: Content) =>
  parseJson<MessageCloudData | null>(cloud_custom_data) ?? {}

/** The fields of a custom message's kind, any of which may be missing. */
export const extensionOf = <Extension extends object>(message: Content): Partial<Extension> =>
  parseCustomMessage<Extension>(message).extension ?? {}

/** What lists show in the place of a message that was taken back. */
export const revokedLine = ({ flow, nick }: MessageRecord) =>
  flow === 'out' ? '您撤回了一条消息' : `${nick} 撤回了一条消息`

export function placeOf(message: Content) {
  const { name = '', address = '' } = cloudOf(message)
  return { name, address, ...pointIn(message.payload) }
}

/** A file message's file. Without an `id` there is nothing to open yet, or another client has described none. */
export function fileOf(message: MessageRecord): FileData {
  const { file_name = '', file_size = 0 } = message.payload
  const unknown = { filename: file_name, filesize: file_size, imagetype: 'unknow', url: '', fullurl: '' }
  return { ...unknown, ...parseFileData(message) }
}

export const openFile = ({ id, filename, filesize, imagetype }: FileData, url: string) =>
  $navigateTo({
    url: pageUrl('/pages/common/doc-view/doc-view', { id, filename, filesize, url, imagetype }),
  })

/** Returns whether the file was still on its way. */
export function cancelUpload(message: MessageRecord): boolean {
  if (!message._uploadTask) return false
  message._uploadTask.abort()
  return true
}

interface WorkNotice {
  /** A key of `MessageTypeConfig`, or one of the kinds that the chat opens itself. */
  type_code: string
  type_name: string
  title: string
  relate_id: number | string
}

interface InvoiceRequest {
  id: number | string
  title: string
  content: string
}

/** A notice of the firm's work; a request for an invoice comes in a shape of its own. */
export function noticeOf(message: Content): Partial<WorkNotice> & Pick<WorkNotice, 'type_code'> {
  const { data } = parseCustomMessage(message)
  if (data !== 'TYPE_INVOICE_APPLY') return { type_code: '', ...extensionOf<WorkNotice>(message) }
  const { id, title, content } = extensionOf<InvoiceRequest>(message)
  return { type_code: data, type_name: title, title: content, relate_id: Number.parseInt(String(id)) }
}
