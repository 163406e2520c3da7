/*
 * Sends queued files to the server, within a limit on the list's length and on the size of a file.
 * A batch over either limit is refused as a whole and leaves the queue as it was. An accepted one
 * goes to the base class, which calls transfer entry by entry and takes a missing record as a
 * failure.
 */
import { uploadEntry, type FileRecord } from '@/api/upload'
import { FileTransfer, type Receiver, type TransferFile, type TransferItem } from './file-transfer'

type UploadedItem = TransferItem & FileRecord

interface UploadLimits {
  /** The most entries that the list may hold. */
  limit: number
  /** The largest file, in millions of bytes. */
  size: number
}

export class FileUpload extends FileTransfer<UploadedItem> {
  constructor(private readonly limits: UploadLimits) {
    super()
  }

  override addFile(files: TransferFile[], receive?: Receiver<UploadedItem>) {
    const refusal = this.refusal(files)
    if (!refusal) return super.addFile(files, receive)
    this.onError?.(refusal)
    return refusal
  }

  protected async transfer(entry: TransferItem): Promise<UploadedItem | undefined> {
    const { outcome, abort } = uploadEntry(entry, (progress) => this.showProgress(entry, progress))
    this.transferTask = { abort }
    const { file } = await outcome
    // The server's record is spread first, so the queue's own fields win over fields of the same
    // name.
    return (
      file && {
        ...file,
        transferId: entry.transferId,
        status: 'success',
        progress: 100,
        currentBytes: file.filesize,
        totalBytes: file.filesize,
        originFileData: entry,
      }
    )
  }

  private refusal(files: TransferFile[]) {
    const { limit, size } = this.limits
    // Failed entries stay listed and count as well: with a limit of 200, 150 listed entries and 51
    // new files are refused.
    if (this.fileList.length + files.length > limit) return '文件数量超出限制'
    if (files.some(({ filesize = 0 }) => filesize > size * 1000 * 1000)) return '文件大小超出限制'
    return undefined
  }
}
