import { reportFault } from '@/platform/fault'
import type { RequestTask } from '@/platform/http'
import type { TransferProgress } from '@/platform/transfer'

/** What callers queue; further fields of their records are carried along. */
export interface TransferFile {
  filename: string
  /** A local file for an upload, the remote address for a download. */
  url: string
  filesize?: number
  fullurl?: string
  imagetype?: string
  id?: number | string
  /** The caller's own data about the destination. */
  extParams?: unknown
}

export interface TransferItem extends TransferFile {
  /** Tells entries apart, also in copies; given by the queue. */
  transferId?: number
  /** An upload says "success" as soon as all is sent, and may still fail by its answer. */
  status: 'waiting' | 'ing' | 'success' | 'error'
  progress?: number
  currentBytes?: number
  totalBytes?: number
  /** The local entry that an uploaded file came from. */
  originFileData?: TransferFile
}

/** Takes a finished file to where it belongs; false says that it could not. */
export type Receiver<Finished> = (finished: Finished) => unknown

const unsent = { status: 'waiting', progress: 0, currentBytes: 0 } as const

let lastId = 0

/** Transfers the files of its list one after the other. Finished ones leave the list, failed ones stay. */
export abstract class FileTransfer<Finished extends TransferItem = TransferItem> {
  fileList: TransferItem[] = []
  onProgress?: (list: TransferItem[]) => void
  onSuccess?: (finished: Finished) => void
  onError?: (message: string) => void
  /** Runs when nothing is left to transfer. */
  onEnd?: (list: TransferItem[]) => void

  protected transferTask?: RequestTask
  private running?: TransferItem
  private readonly receivers = new WeakMap<TransferItem, Receiver<Finished>>()
  /** Files that have arrived, but were not taken where they belong. */
  private readonly arrived = new WeakMap<TransferItem, Finished>()

  constructor() {
    addEventListener('online', () => void this.startNext())
  }

  /** Starts the transfer and sets its task; gives nothing when it failed. */
  protected abstract transfer(entry: TransferItem): Promise<Finished | undefined>

  /**
   * Queues files and returns nothing, or queues none and returns the reason for the user. `receive` gets each
   * finished file, even when the page that queued it has gone.
   */
  addFile(files: TransferFile[], receive?: Receiver<Finished>): string | undefined {
    for (const file of files) {
      const entry: TransferItem = { ...file, transferId: ++lastId, ...unsent }
      if (receive) this.receivers.set(entry, receive)
      this.fileList.push(entry)
    }
    this.onProgress?.(this.fileList)
    void this.startNext()
    return undefined
  }

  /** Sends a failed entry again, which may be given by its copy. */
  retry({ transferId }: TransferItem) {
    const entry = this.fileList.find((each) => each.transferId === transferId)
    if (entry?.status !== 'error') return
    Object.assign(entry, unsent)
    this.onProgress?.(this.fileList)
    void this.startNext()
  }

  /** Takes an entry or its copy; a running transfer is aborted. */
  remove({ transferId }: TransferItem) {
    const entry = this.fileList.find((each) => each.transferId === transferId)
    if (!entry) return
    this.drop(entry)
    if (entry === this.running) this.transferTask?.abort()
    this.onProgress?.(this.fileList)
  }

  clear() {
    this.fileList = []
    this.transferTask?.abort()
    this.onProgress?.(this.fileList)
  }

  protected showProgress(entry: TransferItem, { progress, bytes, totalBytes }: TransferProgress) {
    const complete = progress === 100 && bytes === totalBytes
    entry.status = complete ? 'success' : 'ing'
    Object.assign(entry, { progress, currentBytes: bytes, totalBytes })
    if (!complete) this.onProgress?.(this.fileList)
  }

  private drop(entry: TransferItem) {
    this.fileList = this.fileList.filter((each) => each !== entry)
  }

  private async startNext() {
    const entry = this.fileList.find(({ status }) => status === 'waiting')
    if (this.running || !entry || !navigator.onLine) return
    this.running = entry
    const finished = this.arrived.get(entry) ?? (await this.transfer(entry).catch(() => undefined))
    if (this.fileList.includes(entry)) await this.settle(entry, finished)
    this.running = this.transferTask = undefined
    this.onProgress?.(this.fileList)
    if (this.fileList.every(({ status }) => status === 'error')) this.onEnd?.(this.fileList)
    void this.startNext()
  }

  private async settle(entry: TransferItem, finished?: Finished) {
    if (finished) this.arrived.set(entry, finished)
    const isTaken = finished && (await this.handOver(entry, finished))
    if (!this.fileList.includes(entry)) return
    if (isTaken) {
      this.drop(entry)
      this.onSuccess?.(finished)
    } else if (navigator.onLine) entry.status = 'error'
    else Object.assign(entry, unsent)
  }

  private async handOver(entry: TransferItem, finished: Finished): Promise<boolean> {
    try {
      return (await this.receivers.get(entry)?.(finished)) !== false
    } catch (error) {
      reportFault(error)
      return true
    }
  }
}
