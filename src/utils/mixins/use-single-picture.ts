/*
 * Takes a picture's local address and gives the stored one, or undefined when it was refused or
 * failed. One flag turns away calls during an upload and also holds the back press.
 */
import { shallowRef, type Ref } from 'vue'
import { uploadEntry } from '@/api/upload'
import { fileAt, releaseFile } from '@/platform/files'
import { onBackPress } from '@/platform/pages'
import { arePictures, unreadablePicture } from '@/platform/pictures'
import { busyToast, type StepToast } from '../page-toast'

/** Uploads one picture at a time, holds the page meanwhile and gives the stored address. */
export function useSinglePicture(toast: Readonly<Ref<StepToast | null>>, failed: string, busy = '上传中') {
  const isUploading = shallowRef(false)
  onBackPress(() => isUploading.value)

  return async (url: string): Promise<string | undefined> => {
    if (isUploading.value) return
    if (!(await arePictures([url]))) return void toast.value?.open({ content: unreadablePicture })
    isUploading.value = true
    toast.value?.open(busyToast(busy))
    const { file } = await uploadEntry({ url, filename: fileAt(url)?.name ?? '' }, () => {}).outcome
    // Released after a failure too; the file's name has been read from it by then.
    releaseFile(url)
    isUploading.value = false
    toast.value?.close()
    // Opened after `close`, which concerns the same toast.
    if (!file) toast.value?.open({ content: failed, duration: 1 })
    return file?.fullurl
  }
}
