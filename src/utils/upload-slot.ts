import { onScopeDispose, reactive } from 'vue'
import { uploadEntry } from '@/api/upload'
import type { TransferProgress } from '@/platform/transfer'
import { fileSpeedCounter } from './file-utils'
import { sizeExponent } from './general'
import { throttle } from './throttle'

export const FILESTATUS = {
  /** Waits for the upload slot. */
  PREUPLOAD: 0,
  UPLOADING: 1,
  UPLOADPAUSE: 2,
  UPLOADED: 3,
  UPLOADFAIL: 4,
} as const

export interface UploadFile {
  type?: string
  /** A local file, or a stored one's address. */
  url: string
  filename: string
  filesize: number
  imagetype: string
  modificationTime?: string | number
  /** How often this file is to be sealed. */
  paper_copies?: number | ''
}

/** An entry of an upload list. Stored files that a page hands in have no upload state. */
export interface UploadFileItem extends UploadFile {
  status?: (typeof FILESTATUS)[keyof typeof FILESTATUS]
  /** Percent. */
  progress?: number
  totalBytesSent?: number
  uploadSpeed?: string
  /** The power of 1024 whose unit suits the size. */
  exponent?: number
  check?: boolean
  /** The way down the document types to the file's own. */
  category_id?: { value: number; label: string }[]
  id?: number
  fullurl?: string
  /** Where the server keeps what was uploaded here. */
  remoteUrl?: string
}

const unsent = { progress: 0, totalBytesSent: 0, uploadSpeed: '0.0k/s' }

export const createUploadItem = (file: UploadFile): UploadFileItem =>
  reactive({
    ...file,
    ...unsent,
    exponent: sizeExponent(file.filesize),
    status: FILESTATUS.PREUPLOAD,
    check: false,
  })

/** Runs one upload at a time for all lists that share it. */
export interface UploadSlot {
  running?: { item: UploadFileItem; startNext: () => void; abort: () => void }
  /** What starts the first waiting entry of each living list. */
  lists: Set<() => void>
}

export const createUploadSlot = (): UploadSlot => ({ lists: new Set() })

interface UploadEvents {
  requested?: () => void
  stored: (item: UploadFileItem) => void
}

/** The uploads of one list, as long as its component lives. */
export function useUploads(slot: UploadSlot, items: () => UploadFileItem[], events: UploadEvents) {
  const startNext = () => {
    if (!slot.running) void upload(items().find(({ status }) => status === FILESTATUS.PREUPLOAD))
  }
  slot.lists.add(startNext)
  onScopeDispose(() => {
    slot.lists.delete(startNext)
    abort()
  })

  async function upload(given?: UploadFileItem) {
    if (!given) return
    const item = reactive(given)
    events.requested?.()
    if (slot.running) {
      item.status = FILESTATUS.PREUPLOAD
      return
    }
    Object.assign(item, unsent, { status: FILESTATUS.UPLOADING })
    const { outcome, abort } = uploadEntry(item, showProgress(item))
    slot.running = { item, startNext, abort }
    const { file, failure } = await outcome
    slot.running = undefined

    if (file) {
      Object.assign(item, { status: FILESTATUS.UPLOADED, id: file.id, remoteUrl: file.fullurl })
      events.stored(item)
    } else if (failure !== 'aborted') {
      item.status = FILESTATUS.UPLOADFAIL
      if (failure === 'refused') Object.assign(item, { progress: 100, totalBytesSent: item.filesize })
    }
    for (const start of [startNext, ...slot.lists]) if (slot.lists.has(start)) start()
  }

  /** Ends the list's own upload, or only that of the given entry. */
  function abort(item = slot.running?.item) {
    const { running } = slot
    if (running?.startNext === startNext && running.item === item) running.abort()
  }

  return { upload, abort, startNext }
}

function showProgress(item: UploadFileItem) {
  const { progressHandle } = fileSpeedCounter()
  const showSpeed = throttle((progress: TransferProgress) => {
    item.uploadSpeed = progressHandle(progress) ?? item.uploadSpeed
  }, 1000)
  return (progress: TransferProgress) => {
    item.progress = progress.progress
    item.totalBytesSent = Math.min(progress.bytes, item.filesize)
    if (progress.progress !== 100) showSpeed(progress)
  }
}
