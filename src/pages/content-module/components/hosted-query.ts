import { getSystemInfo } from '@/platform/device'
import { getToken } from '@/utils/login'

/** What the service's pages are told of the phone and the login. */
export function hostedQuery() {
  const { top, bottom } = getSystemInfo().safeAreaInsets
  return { deviceType: 'app', safeAreaTop: top, safeAreaBottom: bottom, token: getToken() }
}

/** An address with a query, for the service's pages. */
export const withQuery = (address: string, query: object) =>
  `${address}?${Object.entries(query)
    .filter(([, value]) => value !== undefined)
    .map(([name, value]) => `${name}=${encodeURIComponent(String(value))}`)
    .join('&')}`
