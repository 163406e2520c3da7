/*
 * Sends a location message for a place picked on the map page. Unless `withheld` is set, the
 * location permission is checked first, and a refusal ends in a toast that leads to the app's
 * settings when it closes. Leaving the map without a choice sends nothing.
 */
import { inject } from 'vue'
import { $globalPermissionCheck, gotoAppPermissionSetting, withheld } from '@/platform/permissions'
import { permissionToast } from '@/utils/page-toast'
import { pick } from '@/utils/picker'
import { $chat, senderData } from '../chat-host'

/** Sends a place, which the user picks on a map. */
export function usePlace() {
  const { conversation, toast, send } = inject($chat)!

  return async function sendPlace() {
    // A search finds places without the phone's own.
    if (!withheld && (await $globalPermissionCheck('LOCATION')) < 1)
      return toast.value?.open({ ...permissionToast('位置'), onClose: gotoAppPermissionSetting })
    const place = await pick('/pages/im/pages/choice-localtion', 'Get_Selected_Location')
    if (!place) return
    const { latitude, longitude, name, address } = place
    // `description` joins name and address without a separator for one-line previews; `cloud`
    // keeps the two apart.
    await send({
      type: 'TIMLocationElem',
      payload: { latitude, longitude, description: name + address },
      cloud: { name, address, ...senderData(conversation.value) },
    })
  }
}
