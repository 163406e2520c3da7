import { ref, shallowRef } from 'vue'
import {
  createUploadItem,
  createUploadSlot,
  FILESTATUS,
  useUploads,
  type UploadFile,
  type UploadFileItem,
} from '@/utils/upload-slot'

const { PREUPLOAD, UPLOADING, UPLOADPAUSE } = FILESTATUS

/** Uploads picked files one after the other; each can be paused and resumed, alone or with all others. */
export function useUploadBatch(files: UploadFile[]) {
  const underway = ref(files.map(createUploadItem))
  const finished = ref<UploadFileItem[]>([])
  /** Whether the batch counts as running; a mixed one keeps what it was. */
  const running = shallowRef(true)

  const uploads = useUploads(createUploadSlot(), () => underway.value, {
    stored(item) {
      underway.value = underway.value.filter((each) => each !== item)
      finished.value.push({ ...item })
      followEntries()
    },
  })
  uploads.startNext()

  const isActive = ({ status }: UploadFileItem) => status === PREUPLOAD || status === UPLOADING

  function followEntries() {
    if (underway.value.every(({ status }) => status === UPLOADPAUSE)) running.value = false
    else if (underway.value.every(isActive)) running.value = true
  }

  function pause(item: UploadFileItem) {
    item.status = UPLOADPAUSE
    uploads.abort(item)
  }

  /** Pauses what runs or waits, and starts everything else again. */
  function toggle(item: UploadFileItem) {
    if (isActive(item)) pause(item)
    else uploads.upload(item)
    followEntries()
  }

  function toggleAll() {
    running.value = !running.value
    if (!running.value) return underway.value.forEach(pause)
    for (const item of underway.value) if (item.status !== UPLOADING) item.status = PREUPLOAD
    uploads.startNext()
  }

  return { underway, finished, running, toggle, toggleAll }
}
