import { config } from '@/config'
import { on } from '@/platform/bus'
import { storage } from '@/platform/storage'
import {
  uploadFile,
  type TransferProgress,
  type TransferTask,
  type UploadOptions,
  type UploadResult,
} from '@/platform/transfer'
import { parseJson } from '@/utils/plain'
import type { ServerResponseBody } from './request'

const uploader = () => storage.get<{ id: number | string; lawfirm_id: number | string }>('userInfo')
let fetchUploader = async (): Promise<unknown> => undefined

/** Hands over what fetches the user's record where it is missing: no file may arrive without an owner. */
export function setupUploads(fetchUser: typeof fetchUploader) {
  fetchUploader = fetchUser
}

type ServerUpload = Pick<UploadOptions, 'filePath'> & Partial<UploadOptions>

/** The upload service's address, headers and form fields, from the login stored at this moment. */
function uploadDefaults() {
  const { id = '', lawfirm_id = '' } = uploader() ?? {}
  return {
    url: `${config.uploadURL}/api/common/upload_file`,
    name: 'file',
    timeout: config.networkTimeout,
    header: {
      'device-type': 'app',
      appcode: config.uploadAppCode,
      appsecret: config.uploadAppSecret,
      authorization: storage.get<string>('token') ?? '',
    },
    formData: { aid: id, lid: lawfirm_id },
  }
}

/** Sends one local file; the caller's own fields win, and its `success` gets the answer as text. */
export function uploadToServer({ formData, ...options }: ServerUpload): TransferTask {
  const defaults = uploadDefaults()
  return uploadFile({ ...defaults, ...options, formData: { ...defaults.formData, ...formData } })
}

/** A file as the server keeps it. */
export interface FileRecord {
  id: number
  filename: string
  /** Bytes. */
  filesize: number
  /** The extension. */
  imagetype: string
  url: string
  fullurl: string
}

export type UploadOutcome =
  | { file: FileRecord; failure?: undefined; reason?: undefined }
  /** Refused by the server, which may say why, broken on the way, or aborted here. */
  | { file?: undefined; failure: 'refused' | 'broken' | 'aborted'; reason?: string }

/** Uploads one entry of a list or queue, which decides when the next one may start. */
export function uploadEntry(
  { url, filename }: { url: string; filename: string },
  onProgress: (progress: TransferProgress) => void,
) {
  let abort = () => {}
  const outcome = new Promise<UploadOutcome>((resolve) => {
    function send() {
      const task = uploadToServer({
        filePath: url,
        formData: { filename },
        success: (result) => resolve(readOutcome(result)),
        fail: ({ errMsg }) => resolve({ failure: errMsg.includes('abort') ? 'aborted' : 'broken' }),
      })
      task.onProgressUpdate(onProgress)
      abort = () => task.abort()
    }

    async function sendOnceKnown() {
      let aborted = false
      abort = () => {
        aborted = true
        resolve({ failure: 'aborted' })
      }
      const off = on('login-ended', abort)
      await fetchUploader()
      off()
      if (!uploader()) resolve({ failure: 'broken' })
      else if (!aborted) send()
    }

    if (uploader()) send()
    else void sendOnceKnown()
  })
  return { outcome, abort: () => abort() }
}

/** The upload service's answer arrives as text. */
export const uploadAnswer = (text: string) => JSON.parse(text.trim()) as ServerResponseBody<FileRecord>

function readOutcome({ statusCode, data }: UploadResult): UploadOutcome {
  const answer = parseJson<ServerResponseBody<FileRecord>>(data.trim())
  if (statusCode === 200 && answer?.code === 1) return { file: answer.data }
  return { failure: 'refused', reason: statusCode === 200 ? answer?.msg : undefined }
}
