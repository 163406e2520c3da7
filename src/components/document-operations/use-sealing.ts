/*
 * Takes a document through the parts of sealing that happen on other pages: applying, signing
 * electronically and looking at a signing. `apply` and `sign` call `changed` only when the page
 * they opened hands back a truthy result, `showSigning` as soon as its window shows the address.
 * Signing asks for the user's identity first and turns to an outside page while that is unproven.
 */
import type { Ref } from 'vue'
import { $api } from '@/api'
import type { ApiCallResult } from '@/api/request'
import type { DocItem } from '@/api/library-record'
import { openOutside, reserveWindow } from '@/platform/outside'
import { showDialog } from '@/platform/system'
import { useReading } from '@/utils/mixins/use-reading'
import { errorToast, type StepToast } from '@/utils/page-toast'
import { pick } from '@/utils/picker'

interface Identity {
  realnameStatus?: number
  /** Where somebody proves it. */
  authUrl?: string
}

/** Whoever the signing service does not know yet gets its address instead. */
async function askIdentity(): Promise<ApiCallResult<Identity>> {
  const known = await $api.esign.getPersonIdentityInfo()
  // A failed first request has no status of 1 either, so it too leads to the second one.
  return known[1]?.data.data?.realnameStatus === 1 ? known : $api.esign.getPsnAuthUrl()
}

/** The steps of a seal that lead to another page; `changed` runs when something has come of them. */
export function useSealing(toast: Readonly<Ref<StepToast | null>>, changed: () => void) {
  const read = useReading(toast)
  const refuse = () => toast.value?.open(errorToast('打开失败，请重试'))

  async function apply(items: DocItem[]) {
    const fileIds = items.map(({ id }) => id)
    const isSent = await pick('/pages/approve/doc/doc_approve_stamp_apply', 'stamp-apply-back', { fileIds })
    if (isSent) changed()
  }

  async function sign({ id }: DocItem, more: { continue?: true } = {}) {
    const identity = await read(askIdentity())
    if (!identity) return
    if (identity.realnameStatus === 1) {
      const isSent = await pick('/pages/document/electronic-seal', 'electronic-seal-back', { id, ...more })
      if (isSent) changed()
      return
    }
    const goes = await showDialog({
      content: '电子用印前，请先完成实名认证',
      cancelText: '取消',
      confirmText: '去认证',
    })
    // Declining the dialog ends quietly; the toast is for an address that did not open.
    if (goes && !openOutside(identity.authUrl)) refuse()
  }

  async function showSigning({ id: att_id }: DocItem) {
    // Reserved before the request, because browsers tend to block a window opened long after the
    // tap. Without a detail it has to be closed again.
    const window = reserveWindow('加载中')
    const detail = await read($api.esign.electronicDetail({ att_id }))
    if (!detail) return window.close()
    if (window.show(detail.url)) changed()
    else refuse()
  }

  return { apply, sign, showSigning }
}
