import { onDeviceMessage } from './device-link'
import { showDialog } from './system'

export type PermissionKind =
  'CAMERA' | 'RECORD' | 'LOCATION' | 'CALL_PHONE' | 'EXTERNAL_STORAGE' | 'CAMERA_EXTERNAL_STORAGE'

const refused = new Set<string>()

onDeviceMessage('permission', ({ kind, granted }) => {
  if (granted) refused.delete(kind)
  else refused.add(kind)
})

/** Why the browser gives neither voice nor position, however the phone is set; nothing where it does. */
export const withheld =
  window.isSecureContext === false ? '通过https打开应用后，才能使用录音和定位' : undefined

/** Gives 1 when the app may go on; the browser itself asks when a picker or the position is really used. */
export async function $globalPermissionCheck(kind: PermissionKind): Promise<1 | -1> {
  if (refused.has(kind)) return -1
  if (kind !== 'LOCATION' || !navigator.permissions) return 1
  const { state } = await navigator.permissions.query({ name: 'geolocation' })
  return state === 'denied' ? -1 : 1
}

/** A web page cannot open the phone's settings, so it says where they are. */
export function gotoAppPermissionSetting() {
  void showDialog({
    title: '权限设置',
    content: '请在手机系统设置中找到本应用或浏览器，并开启相关权限',
    confirmText: '我知道了',
  })
}
