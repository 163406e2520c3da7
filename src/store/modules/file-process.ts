/*
 * Sets up both queues and turns their callbacks into lists that pages can watch. The queues change
 * their entries in place, unseen by Vue, so pages get copies; to retry or remove one they hand the
 * copy back, and the queue finds its entry by transferId. Finished files gather in a list of their
 * own until the user's data is reset.
 */
import { defineStore } from 'pinia'
import { markRaw, ref, shallowRef } from 'vue'
import { $clone } from '@/utils/plain'
import { FileDownload } from '../file-transfer/file-download'
import type { FileTransfer, TransferItem } from '../file-transfer/file-transfer'
import { FileUpload } from '../file-transfer/file-upload'

const copyInterval = 500

/** The app's two transfer queues, and what pages show of them. */
export const useFileProcessStore = defineStore('fileProcess', () => {
  // Without markRaw Vue would wrap the queue in a proxy, while the queue compares its entries by
  // identity and uses them as WeakMap keys.
  const fileUpload = markRaw(new FileUpload({ limit: 200, size: 50 }))
  const fileDownload = markRaw(new FileDownload())
  const uploads = shownLists(fileUpload)
  const downloads = shownLists(fileDownload)

  function resetUserData() {
    fileUpload.clear()
    fileDownload.clear()
    uploads.finished.value = []
    downloads.finished.value = []
  }

  return {
    fileUpload,
    uploadList: uploads.list,
    uploadSucessList: uploads.finished,
    fileDownload,
    downloadList: downloads.list,
    downloadSucessList: downloads.finished,
    resetUserData,
  }
})

/** Copies a queue for display: at once when files join or leave it, else at most every half second. */
function shownLists<Finished extends TransferItem>(queue: FileTransfer<Finished>) {
  const list = shallowRef<TransferItem[]>([])
  const finished = ref<TransferItem[]>([])
  let timer: ReturnType<typeof setTimeout> | undefined

  function copy() {
    clearTimeout(timer)
    // Only an empty timer lets the next progress report plan a copy.
    timer = undefined
    list.value = $clone(queue.fileList)
  }

  queue.onProgress = ({ length }) => {
    // A planned copy is not put off by later reports; it shows the state at the moment it runs.
    if (length !== list.value.length) copy()
    else timer ??= setTimeout(copy, copyInterval)
  }
  queue.onSuccess = (entry) => void finished.value.push(entry)
  queue.onError = (message) => console.log('onError', message)
  queue.onEnd = ({ length }) => console.log('onEnd', length)

  return { list, finished }
}
