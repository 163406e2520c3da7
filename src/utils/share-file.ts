import { fileAt, releaseFile } from '@/platform/files'
import { keepFile, share } from '@/platform/outside'
import { showSystemToast, showWaiting } from '@/platform/system'
import { downloadFile, type TransferTask } from '@/platform/transfer'

interface SharedFile {
  downloadUrl: string
  file: { filename: string; imagetype?: string }
}

/** Fetches a file and hands it to the phone's share sheet, or saves it where there is none. */
export async function zuShareFile({ downloadUrl, file }: SharedFile) {
  const fetched = await fetchVisibly(downloadUrl, fullName(file))
  if (fetched) await share({ files: [fetched] })
}

/** Fetches a file and keeps it on the phone; answers like `keepFile`. */
export async function downloadAndSave(url: string, filename: string) {
  const file = await fetchVisibly(url, filename)
  return file && keepFile(file)
}

async function fetchVisibly(url: string, filename: string) {
  const endWaiting = showWaiting('下载中')
  const file = await fetchFile(url, filename).file
  endWaiting()
  if (!file) showSystemToast('下载失败')
  return file
}

/** Names without their extension open in no app. */
export const fullName = ({ filename, imagetype }: SharedFile['file']) =>
  !imagetype || filename.toLowerCase().endsWith(`.${imagetype.toLowerCase()}`)
    ? filename
    : `${filename}.${imagetype}`

/** Fetches a file; nothing arrives when that fails or is aborted. */
export function fetchFile(url: string, filename: string, onProgress = (_percent: number) => {}) {
  let task: TransferTask | undefined
  const file = new Promise<File | undefined>((resolve) => {
    task = downloadFile({
      url,
      filename,
      success({ statusCode, tempFilePath }) {
        const fetched = fileAt(tempFilePath)
        releaseFile(tempFilePath)
        resolve(statusCode === 200 ? fetched : undefined)
      },
      fail: () => resolve(undefined),
    })
    task.onProgressUpdate(({ progress }) => onProgress(progress))
  }).catch(() => undefined)
  return { file, abort: () => task?.abort() }
}
