import { platformName } from './device'
import { $globalPermissionCheck } from './permissions'
import { leaveUnasked } from './reload'

/** Hands a number to the phone's own dialler, where the user lets the app do so. */
export async function placeCall(phone: string) {
  if (platformName === 'android' && (await $globalPermissionCheck('CALL_PHONE')) !== 1) return
  // Browsers take the call for another page.
  leaveUnasked()
  open(`tel:${encodeURIComponent(phone)}`, '_self')
}
