import { config } from '@/config'
import { pageUrl } from '@/platform/pages'
import { storage } from '@/platform/storage'
import { $navigateTo } from './navigator'

/** Opens one of the service's hosted tools, which knows the user by the login in its address. */
export function openTool(page: string, query: Record<string, string> = {}) {
  const token = storage.get<string>('token') ?? ''
  const entries = Object.entries({ token, deviceType: 'app', ...query })
  const search = entries.map(([name, value]) => `${name}=${encodeURIComponent(value)}`).join('&')
  const address = `${config.commonModulesH5Url}pages/tools/${page}?${search}`
  $navigateTo({ url: pageUrl('/pages/ai/tools-h5', { url: address }) })
}
