/*
 * Collects the pictures and files for a question and uploads each newly chosen one at once. A
 * choice is checked first; upload() then gives it a place number, keeps it in uploads while it
 * runs and, on success, passes it to put(), which sorts its list by place. Running uploads count
 * towards the limit too, and those left when the scope ends are aborted.
 */
import { computed, onScopeDispose, shallowRef, type Ref } from 'vue'
import { uploadEntry, type FileRecord } from '@/api/upload'
import { fileAt } from '@/platform/files'
import { arePictures, unreadablePicture } from '@/platform/pictures'
import type { LocalFileRecord } from '@/utils/file-utils'
import { errorToast, type StepToast } from '@/utils/page-toast'
import { endingOf } from '@/utils/plain'

/** The most of either kind. */
export const mostAttachments = 5

const allowed = ['jpg', 'jpeg', 'png', 'doc', 'docx', 'txt', 'pdf', 'xlsx', 'xls', 'html', 'pptx', 'ppt']

/**
 * `||` rather than `??`, so that an empty name falls back to filename as well.
 */
const isAllowed = ({ name, filename }: { name?: string; filename?: string }) =>
  allowed.includes(endingOf(name || filename || ''))

/** What goes out with a question: pictures and files, stored as soon as they are chosen. */
export function useAttachments(toast: Readonly<Ref<StepToast | null>>) {
  const pictures = shallowRef<FileRecord[]>([])
  const files = shallowRef<FileRecord[]>([])
  // `list` is the very ref that the upload will land in; countOf compares it by identity.
  const uploads = shallowRef<{ filename: string; abort: () => void; list: typeof files }[]>([])
  onScopeDispose(() => uploads.value.forEach(({ abort }) => abort()))

  /** By which files stand as they were chosen, whichever upload ends first. */
  const places = new WeakMap<FileRecord, number>()
  // Shared by both lists and only ever raised, so a failed upload leaves a gap that does not
  // disturb the order.
  let lastPlace = 0

  // Without a given place the file goes behind everything chosen so far. If A has place 1 and B
  // place 2 but B ends first, the list is [B] and then [A, B].
  function put(list: typeof files, file: FileRecord, place = ++lastPlace) {
    places.set(file, place)
    list.value = [...list.value, file].sort((one, other) => places.get(one)! - places.get(other)!)
  }

  /** With those on their way. */
  const countOf = (list: typeof files) =>
    list.value.length + uploads.value.filter((each) => each.list === list).length
  const hasFiles = computed(() => countOf(files) > 0)

  const refuse = (content: string) => void toast.value?.open({ content })
  const tooMany = () => refuse(`最多只能上传${mostAttachments}个文件`)

  async function upload(url: string, filename: string, list: typeof files) {
    // Taken before the first await, so that it follows the order of choosing and not of finishing.
    const place = ++lastPlace
    const { outcome, abort } = uploadEntry({ url, filename }, () => {})
    const running = { filename, abort, list }
    uploads.value = [...uploads.value, running]
    const { file, failure, reason } = await outcome
    // No await separates this from put(), so later work does not find the file counted twice or
    // missing.
    uploads.value = uploads.value.filter((each) => each !== running)
    if (file) put(list, file, place)
    else if (failure !== 'aborted') toast.value?.open(errorToast(reason || '上传失败'))
  }

  /** Takes all or none. */
  async function addPictures({ tempFilePaths }: { tempFilePaths: string[] }) {
    if (!(await arePictures(tempFilePaths))) return refuse(unreadablePicture)
    // Counted after the await, since more may have been chosen meanwhile. With 3 present, 2 more
    // pass, while 3 more are refused together.
    if (countOf(pictures) + tempFilePaths.length > mostAttachments) return tooMany()
    for (const url of tempFilePaths) void upload(url, fileAt(url)!.name, pictures)
  }

  function addFile(file: LocalFileRecord) {
    if (countOf(files) >= mostAttachments) return tooMany()
    if (!isAllowed(file)) return refuse('文件类型不支持')
    void upload(file.url, file.filename, files)
  }

  /** Files that lie on the server already, up to the first that is of no use here. */
  function addStored(stored: FileRecord[]) {
    if (stored.length && countOf(files) >= mostAttachments) return tooMany()
    // -1 means that all are of use. For a.pdf, b.zip, c.pdf it is 1: a.pdf is added, and c.pdf is
    // left out along with b.zip.
    const end = stored.findIndex((file) => !isAllowed(file))
    for (const file of end < 0 ? stored : stored.slice(0, end)) put(files, file)
    if (end >= 0) refuse('文件类型不支持')
  }

  const without = (list: FileRecord[], { id }: FileRecord) => list.filter((file) => file.id !== id)

  function remove(file: FileRecord) {
    pictures.value = without(pictures.value, file)
    files.value = without(files.value, file)
  }

  // Both lists get the same new array, which works because lists are replaced here and not changed
  // in place.
  const clear = () => void (pictures.value = files.value = [])

  return { pictures, files, uploads, hasFiles, addPictures, addFile, addStored, remove, clear }
}
