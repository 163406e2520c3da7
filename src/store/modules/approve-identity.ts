/*
 * Keeps the chosen duty in memory and in the phone's storage, so that it survives a restart, next
 * to the list to choose from and the state of the popup. It holds a callback for the choice but
 * never calls it. Changes of the choice go through setIdentity, which keeps memory and storage in
 * step.
 */
import { defineStore } from 'pinia'
import { computed, shallowRef } from 'vue'
import { $api } from '@/api'
import type { ApproveIdentity } from '@/api/common'
import { storage } from '@/platform/storage'
import type { RouteUrl } from '@/routes'

type Callback = (identity: ApproveIdentity) => void
type CallbackOptions = { url?: RouteUrl }

const identityKey = 'identity_store_key'

/** Under which of the user's duties an approval is submitted. */
export const useApproveIdentityStore = defineStore('approveIdentity', () => {
  const popupShow = shallowRef(false)
  const identity = shallowRef(storage.get<ApproveIdentity>(identityKey))
  const identityList = shallowRef<ApproveIdentity[]>()
  const cbFn = shallowRef<Callback>()
  const cbOptions = shallowRef<CallbackOptions>()

  function setIdentity(chosen?: ApproveIdentity) {
    identity.value = chosen
    if (chosen) storage.set(identityKey, chosen)
    else storage.remove(identityKey)
  }

  function clearData() {
    setIdentity()
    identityList.value = undefined
  }

  async function getIdentityList() {
    // Drops the stored choice too, and before the request: after a failed or refused answer there
    // is neither list nor choice, and undefined is returned.
    clearData()
    const [, response] = await $api.common.getIdentityList()
    if (response?.data.code === 1) identityList.value = response.result
    return identityList.value
  }

  return {
    popupShow,
    identity,
    identityList,
    cbFn,
    cbOptions,
    identityId: computed(() => identity.value?.id),
    // Replaces both values together, so a call that leaves one out clears it.
    setCbData(data: { cbFn?: Callback; cbOptions?: CallbackOptions }) {
      cbFn.value = data.cbFn
      cbOptions.value = data.cbOptions
    },
    openIdentityPopup: () => void (popupShow.value = true),
    closeIdentityPopup: () => void (popupShow.value = false),
    setIdentity,
    clearData,
    resetUserData: clearData,
    getIdentityList,
  }
})
