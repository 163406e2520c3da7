import { onScopeDispose, type Ref } from 'vue'
import { platformName } from '@/platform/device'
import { fileAddress, pickFile } from '@/platform/files'
import { $globalPermissionCheck, gotoAppPermissionSetting } from '@/platform/permissions'
import { localFileRecord, type LocalFileRecord } from '../file-utils'
import { errorToast, type PageToast, permissionToast } from '../page-toast'

type HostToast = Readonly<Ref<PageToast | null>>

/** Every kind that the app takes. */
export const documentKinds = ['text', 'pdf', 'doc', 'xls', 'zip', 'image', 'data', 'ppt', 'rtf', 'postscript']

/** What an iPhone's document picker offers for each kind. */
const documentTypes: Record<string, string> = {
  text: 'text/*',
  pdf: '.pdf',
  doc: '.doc,.docx',
  xls: '.xls,.xlsx',
  ppt: '.ppt,.pptx',
  image: 'image/*',
  rtf: '.rtf',
  zip: '.zip',
  postscript: '.ps,.eps',
}

/** Lets the user choose one document; nothing arrives when a permission is refused or the choice is left. */
export function useChooseFile(toast: HostToast, onFileSuccess: (file: LocalFileRecord) => void) {
  let gone = false
  onScopeDispose(() => (gone = true))

  async function chooseFile(kinds: string[]) {
    if ((await $globalPermissionCheck('CAMERA')) < 1) return
    if (!(await requestReadExternalStoragePermission(toast))) return
    const file = await pickFile(platformName === 'ios' ? acceptedTypes(kinds) : '')
    if (!file || gone) return
    if (await isReadable(file)) onFileSuccess(localFileRecord(file, fileAddress(file)))
    else toast.value?.open(errorToast('获取文件信息失败'))
  }

  return { osName: platformName, chooseFile }
}

/** "data" stands for every document, which an input offers when it names no types. */
const acceptedTypes = (kinds: string[]) =>
  kinds.includes('data') ? '' : kinds.flatMap((kind) => documentTypes[kind] ?? []).join()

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
