import { shallowRef, watch } from 'vue'
import { $api } from '@/api'
import type { VersionRecord } from '@/api/admin'
import { fetchUpdate, installedVersion } from '@/platform/app-update'
import { platformName } from '@/platform/device'
import { version } from '../../../package.json'

export { version }

/** Such as 10203 for 1.2.3. */
const version_code = version.split('.').reduce((code, part) => code * 100 + Number(part), 0)

/** The version whose dialog the user has closed since the start. */
let closed: string | undefined

/** Asks for a newer app; the page places the dialog. With `update_type` 1 it fetches nothing silently. */
export function useVersionCheck(update_type?: 1) {
  /** The update on offer. */
  const pageData = shallowRef<VersionRecord>()
  const updateModalIsShow = shallowRef(false)
  watch(updateModalIsShow, (shown) => {
    if (!shown) closed = pageData.value?.version
  })

  /** Returns nothing when the server gave no answer. Only who asks `byHand` sees a closed dialog again. */
  async function checkUpdate({ byHand = false } = {}) {
    const system = platformName === 'ios' ? 1 : 2
    const asked = { update_type, version, version_code, system }
    const [, response] = await $api.admin.getNewestVersion(asked)
    if (response?.data.code !== 1) return
    const newest = response.result
    // The server may go on offering what this browser already runs.
    const is_update = newest.is_update && newest.version !== installedVersion()
    pageData.value = is_update ? newest : undefined
    if (is_update && newest.update_type === 1) updateModalIsShow.value = byHand || newest.version !== closed
    if (is_update && newest.update_type === 2 && !update_type) void fetchUpdate(newest.version)
    return { ...newest, is_update }
  }

  return { pageData, updateModalIsShow, checkUpdate }
}
