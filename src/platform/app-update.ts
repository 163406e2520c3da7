import { config } from '@/config'
import { installedVersionKey, storage } from './storage'

/** The offered version that the app was last loaded for. */
export const installedVersion = () => storage.get<string>(installedVersionKey)

/**
 * A browser has no package installer: it loads the newest app from the server instead, once for each offered
 * version. Returns whether it does.
 */
export function installUpdate(version: string): boolean {
  if (installedVersion() === version) return false
  storage.set(installedVersionKey, version)
  location.reload()
  return true
}

/** Returns whether the app has a page in the store. */
export function openAppStore(): boolean {
  if (config.appStoreURL) location.assign(config.appStoreURL)
  return Boolean(config.appStoreURL)
}
