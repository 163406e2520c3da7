import { getSystemInfo } from '@/platform/device'
import { emit } from '@/platform/bus'
import { pageUrl, tellCodeFailure } from '@/platform/pages'
import { getClientId } from '@/platform/storage'
import { $navigateBack, $navigateTo, $redirectTo } from './navigator'
import type { PushPayload } from './push-payload'

export { getClientId }

declare module '@/platform/bus' {
  interface AppEvents {
    /** A notice was dealt with; lists reload its row. */
    'update-information-status': { id?: number | string; header?: unknown }
  }
}

/** By how their browsers begin to describe them. */
const computers = { Windows: 'Windows电脑', Macintosh: 'Mac', X11: 'Linux电脑' }

/** The device's name for the server. */
export function getClientName(): string {
  const { model, system } = getSystemInfo()
  const [, computer] = Object.entries(computers).find(([word]) => model.startsWith(word)) ?? []
  return computer ?? `${model}（${system}）`
}

/** How this device presents itself when somebody signs in. */
export const thisDevice = () => ({ clientId: getClientId(), client_name: getClientName() })

/** Opens the page of a pushed notice, or the list in which it stands. */
export async function handlePushMessageEvent({ type = '', id, category }: PushPayload) {
  // All the kinds of notices would weigh on the login page.
  const opener = await import('./mixins/use-notice-opener').catch(() => tellCodeFailure())
  if (!opener) return
  $navigateTo({
    url:
      opener.noticeUrl({ type_code: type, relate_id: id }, { category }) ??
      pageUrl('/pages/information/information-list', { param: JSON.stringify({ category }) }),
  })
}

/** Leaves a notice's page for where it came from and tells the lists what has changed. */
export function handleInformationBack(
  params: unknown = {},
  notice: { id?: number | string; header?: unknown } = {},
) {
  emit('update-information-status', notice)
  const { _backUrl } = Object(params)
  if (_backUrl) $redirectTo({ url: _backUrl })
  else $navigateBack()
}
