import { onScopeDispose, type Ref } from 'vue'
import { platformName } from '@/platform/device'
import { fileAddress, pickFile } from '@/platform/files'
import { $globalPermissionCheck, gotoAppPermissionSetting } from '@/platform/permissions'
import { localFileRecord, type LocalFileRecord } from '../file-utils'
import { errorToast, type PageToast, permissionToast } from '../page-toast'

type HostToast = Readonly<Ref<PageToast | null>>

/** Every kind that the app takes. */
export const documentKinds = ['text', 'pdf', 'doc', 'xls', 'zip', 'image', 'data', 'ppt', 'rtf', 'postscript']

const endings: Record<string, string[]> = {
  text: ['txt'],
  pdf: ['pdf'],
  doc: ['doc', 'docx'],
  xls: ['xls', 'xlsx'],
  ppt: ['ppt', 'pptx'],
  image: ['jpg', 'jpeg', 'png', 'gif', 'bmp', 'webp', 'heic'],
  rtf: ['rtf'],
  zip: ['zip'],
  postscript: ['ps', 'eps'],
}

/** The endings of the files that some kinds allow; none where they allow every file, for which "data" stands. */
export const endingsOf = (kinds: string[]) =>
  kinds.includes('data') ? [] : kinds.flatMap((kind) => endings[kind] ?? [])

/** Lets the user choose one document; nothing arrives when a permission is refused or the choice is left. */
export function useChooseFile(toast: HostToast, onFileSuccess: (file: LocalFileRecord) => void) {
  let gone = false
  onScopeDispose(() => (gone = true))

  async function chooseFile(kinds: string[]) {
    if ((await $globalPermissionCheck('CAMERA')) < 1) return
    if (!(await requestReadExternalStoragePermission(toast))) return
    const types = endingsOf(kinds).map((ending) => `.${ending}`)
    const file = await pickFile(platformName === 'ios' ? types.join() : '')
    if (!file || gone) return
    if (await isReadable(file)) onFileSuccess(localFileRecord(file, fileAddress(file)))
    else toast.value?.open(errorToast('获取文件信息失败'))
  }

  return { osName: platformName, chooseFile }
}

/** Files that only seem to lie on the phone, such as those of a cloud drive, may turn out not to. */
const isReadable = (file: File) =>
  file
    .slice(0, 1)
    .arrayBuffer()
    .then(
      () => true,
      () => false,
    )

/** An iPhone asks for no such permission. */
export async function requestReadExternalStoragePermission(toast: HostToast): Promise<boolean> {
  if (platformName === 'ios' || (await $globalPermissionCheck('EXTERNAL_STORAGE')) > 0) return true
  toast.value?.open(permissionToast('文件和媒体'))
  return false
}

export async function requestCameraPermission(toast: HostToast): Promise<boolean> {
  if ((await $globalPermissionCheck('CAMERA')) > 0) return true
  toast.value?.open({ ...permissionToast('摄像头'), onClose: gotoAppPermissionSetting })
  return false
}

/** What has to be granted before pictures are chosen. */
export const picturePermissions = {
  album: requestReadExternalStoragePermission,
  camera: requestCameraPermission,
}
