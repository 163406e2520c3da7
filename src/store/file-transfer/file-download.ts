/*
 * Fetches remote files for the queue that it extends. The finished item carries the local address
 * in place of the remote one. An answer other than 200 ends with nothing, which the queue counts
 * as a failure, like a rejected request.
 */
import { keepDownload } from '@/platform/downloads'
import { releaseFile } from '@/platform/files'
import { downloadFile } from '@/platform/transfer'
import { FileTransfer, type TransferItem } from './file-transfer'

export class FileDownload extends FileTransfer {
  protected async transfer(entry: TransferItem): Promise<TransferItem | undefined> {
    const address = await this.fetch(entry)
    if (!address) return undefined
    // Not awaited: the download counts as finished even when keeping it fails, which is only
    // logged.
    void keepDownload(address).catch(console.error)
    return { ...entry, url: address, fullurl: address, status: 'success', progress: 100 }
  }

  private fetch(entry: TransferItem) {
    return new Promise<string | undefined>((resolve, reject) => {
      const task = downloadFile({
        url: entry.url,
        filename: entry.filename,
        success({ statusCode, tempFilePath }) {
          if (statusCode === 200) return resolve(tempFilePath)
          releaseFile(tempFilePath)
          resolve(undefined)
        },
        fail: reject,
      })
      task.onProgressUpdate((progress) => this.showProgress(entry, progress))
      this.transferTask = task
    })
  }
}
