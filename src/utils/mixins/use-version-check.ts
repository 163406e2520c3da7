import { shallowRef } from 'vue'
import { $api } from '@/api'
import { installUpdate } from '@/platform/app-update'
import { platformName } from '@/platform/device'
import { version } from '../../../package.json'

export { version }

export interface VersionRecord {
  version: string
  release_date: string
  release_content: string
  downloadurl: string
}

interface VersionAnswer extends VersionRecord {
  is_update: boolean
  /** 1 offers the update in a dialog, 2 updates silently. */
  update_type: number
}

/** Such as 10203 for 1.2.3. */
const version_code = version.split('.').reduce((code, part) => code * 100 + Number(part), 0)

/** Asks for a newer app; the page places the dialog. With `update_type` 1 it installs nothing silently. */
export function useVersionCheck(update_type?: 1) {
  /** The update on offer. */
  const pageData = shallowRef<VersionRecord>()
  const updateModalIsShow = shallowRef(false)

  /** Returns nothing when the server gave no answer. */
  async function checkUpdate() {
    const system = platformName === 'ios' ? 1 : 2
    const asked = { update_type, version, version_code, system }
    const [, response] = await $api.admin.getNewestVersion<VersionAnswer>(asked)
    if (response?.data.code !== 1) return
    const newest = response.result
    pageData.value = newest.is_update ? newest : undefined
    if (newest.is_update && newest.update_type === 1) updateModalIsShow.value = true
    if (newest.is_update && newest.update_type === 2 && !update_type) installUpdate(newest.version)
    return newest
  }

  return { pageData, updateModalIsShow, checkUpdate }
}
