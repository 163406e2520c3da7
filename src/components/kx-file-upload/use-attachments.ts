/*
 * Keeps the files of one upload list and connects them to the upload slot that all lists share.
 * Picked files are added and then uploaded from the list, while files that pages or the companion
 * bring in are only added. Events tell the page about selection, uploads, deletions and the new
 * length. A new `initFile` ends the upload and replaces everything.
 */
import { ref, watch } from 'vue'
import { $isEmpty } from '@/utils/plain'
import {
  createUploadItem,
  createUploadSlot,
  FILESTATUS,
  useUploads,
  type UploadFile,
  type UploadFileItem,
} from '@/utils/upload-slot'

const copies = 2

/** One upload at a time in the whole app. */
const slot = createUploadSlot()

interface Settings {
  limit: number
  initFile: UploadFileItem[] | null
  havePaperCopies?: boolean
}

interface Events {
  (event: 'onFileSelected'): void
  (event: 'executed-upload'): void
  (event: 'onOneFileUploaded', item: UploadFileItem): void
  (event: 'onOneFileDelete', deleted: { data: UploadFileItem; index: number }): void
  (event: 'list-length-change', length: number): void
}

/** The files of one upload list, and what pages do with them by reference. */
export function useAttachments(settings: Readonly<Settings>, emit: Events) {
  // Each file is copied, so that setting copies or a time here does not write into the page's own
  // objects.
  const copyOf = (files: UploadFileItem[] | null) => (files ?? []).map((file) => ({ ...file }))
  const list = ref(copyOf(settings.initFile))
  if (settings.havePaperCopies) {
    for (const file of list.value) if ($isEmpty(file.paper_copies)) file.paper_copies = copies
  }

  // The list is passed as a function because `list.value` is replaced by new arrays, and a stored
  // reference would go stale.
  const uploads = useUploads(slot, () => list.value, {
    requested: () => emit('executed-upload'),
    stored: (item) => emit('onOneFileUploaded', item),
  })

  // Reacts to a new array only; a page that pushes into the old one changes nothing here.
  watch(
    () => settings.initFile,
    (files) => replace(copyOf(files)),
  )
  watch(
    () => list.value.length,
    (length) => emit('list-length-change', length),
  )

  function replace(items: UploadFileItem[]) {
    uploads.abort()
    list.value = items
  }

  /** Where only one file is wanted, a new one takes the old one's place. */
  const hasRoomFor = (count: number) =>
    settings.limit === -1 || count + (settings.limit === 1 ? 0 : list.value.length) <= settings.limit

  // Does not look at the limit itself; that is what `hasRoomFor` answers. With a limit of 3 and
  // one file held, 2 more fit and 3 do not.
  function add(items: UploadFileItem[]) {
    if (settings.limit === 1) replace(items)
    else list.value.push(...items)
  }

  function addPicked(files: UploadFile[]) {
    add(files.map((file) => createUploadItem({ ...file, paper_copies: copies })))
    // Has to follow `add`, since the next upload is looked for in the list.
    uploads.startNext()
    emit('onFileSelected')
  }

  // `index` decides what leaves the list and `item` whose upload ends, so both must mean the same
  // file.
  function removeFile(item: UploadFileItem, index: number) {
    list.value.splice(index, 1)
    uploads.abort(item)
    emit('onOneFileDelete', { data: item, index })
  }

  return {
    list,
    hasRoomFor,
    add,
    addPicked,
    exposed: {
      getFileList: () => list.value,
      appendFileList: (item: UploadFileItem) => void list.value.push(item),
      createUploadItem,
      uploadFiles: uploads.upload,
      removeFile,
      // One action with two meanings: a failed file is tried again, any other is taken out.
      handleUploadOperation(item: UploadFileItem, index: number) {
        if (item.status === FILESTATUS.UPLOADFAIL) uploads.upload(item)
        else removeFile(item, index)
      },
      setFileItem(id: number, time: string | number) {
        const item = list.value.find((each) => each.id === id)
        if (item) item.modificationTime = time
      },
      // Sends no `onOneFileDelete`; the page learns of it through the changed length.
      removeFileItem(id: number) {
        list.value = list.value.filter((each) => each.id !== id)
      },
      addFileItem: (item: UploadFileItem, index: number) => void list.value.splice(index, 0, item),
      isAllTaskUploadCompleted: () =>
        list.value.every(({ status }) => status === undefined || status === FILESTATUS.UPLOADED),
      abortUploadTask: () => uploads.abort(),
    },
  }
}
