/*
 * Uploads pictures chosen from the album and hands each stored address to `insert`. Permissions,
 * number and readability are checked first, and any of them can end the run before an upload
 * starts. The uploads then run one after the other, which keeps the addresses in the chosen order.
 * `abort` belongs to the latest upload, so that disposing of the scope stops it.
 */
import { onScopeDispose, type Ref } from 'vue'
import { uploadEntry } from '@/api/upload'
import { fileAt, releaseFile } from '@/platform/files'
import { $globalPermissionCheck, gotoAppPermissionSetting } from '@/platform/permissions'
import { arePictures, choosePictures, unreadablePicture } from '@/platform/pictures'
import { showWaiting } from '@/platform/system'
import { type PageToast, permissionToast } from '@/utils/page-toast'

const most = 9

/** Lets the user choose pictures for a text, which gets them in their order by their stored addresses. */
export function usePictureUpload(toast: Readonly<Ref<PageToast | null>>) {
  let abort: (() => void) | undefined
  onScopeDispose(() => abort?.())

  async function mayChoose() {
    const answers = [await $globalPermissionCheck('CAMERA'), await $globalPermissionCheck('EXTERNAL_STORAGE')]
    if (answers.every((answer) => answer === 1)) return true
    toast.value?.open({ ...permissionToast('摄像头/文件和媒体'), onClose: gotoAppPermissionSetting })
    return false
  }

  return async function uploadPictures(
    busy: string,
    insert: (address: string, isLast: boolean) => void,
  ): Promise<void> {
    if (!(await mayChoose())) return
    const pictures = await choosePictures('album')
    if (!pictures.length) return
    if (pictures.length > most) return toast.value?.open({ content: `最多可选择${most}张图片` })
    if (!(await arePictures(pictures))) return toast.value?.open({ content: unreadablePicture })

    const failed: string[] = []
    const endWaiting = showWaiting(busy)
    for (const [index, url] of pictures.entries()) {
      // The name is read before the file is released below.
      const { name } = fileAt(url)!
      const upload = uploadEntry({ url, filename: name }, () => {})
      abort = upload.abort
      const { file, failure } = await upload.outcome
      releaseFile(url)
      // An abort ends the whole run, whereas a failure only notes the name and lets the next
      // picture go on.
      if (failure === 'aborted') break
      // The flag goes by the place among the chosen pictures: of three, index 2 has it.
      if (file) insert(file.fullurl, index === pictures.length - 1)
      else failed.push(`“${name}”`)
    }
    endWaiting()
    if (failed.length) toast.value?.open({ content: `图片${failed.join('、')}上传失败`, duration: 3 })
  }
}
