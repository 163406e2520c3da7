import { config } from '@/config'
import { installedVersionKey, storage } from './storage'

/** The offered version that was last fetched. */
export const installedVersion = () => storage.get<string>(installedVersionKey)

/** Keeps the app's files on the phone, so that it starts without a network from now on. */
export async function keepApp() {
  if (import.meta.env.DEV || !navigator.serviceWorker) return
  try {
    await navigator.serviceWorker.register('/service-worker.js')
    const { active } = await navigator.serviceWorker.ready
    const used = performance.getEntriesByType('resource').map(({ name }) => new URL(name).pathname)
    active!.postMessage(used)
  } catch (error) {
    console.warn('The app will not start offline:', error)
  }
}

/** What the phone keeps would open again, so it has to be replaced before the app starts anew. */
async function keepNewest() {
  const registration = await navigator.serviceWorker?.getRegistration()
  await registration?.update()
  const worker = registration?.installing ?? registration?.waiting
  if (!worker) return
  await new Promise<void>((resolve, reject) =>
    worker.addEventListener('statechange', () => {
      if (worker.state === 'activated') resolve()
      else if (worker.state === 'redundant') reject(new Error('The newest app could not be fetched'))
    }),
  )
}

/** Fetches an offered version once, so that the next start opens it. Returns whether it could. */
export async function fetchUpdate(version: string): Promise<boolean> {
  if (installedVersion() === version) return false
  try {
    await keepNewest()
  } catch (error) {
    console.warn('更新失败', error)
    return false
  }
  storage.set(installedVersionKey, version)
  return true
}

/** A browser has no package installer: it loads the newest app from the server instead. Returns whether it does. */
export async function installUpdate(version: string): Promise<boolean> {
  const isFetched = await fetchUpdate(version)
  if (isFetched) location.reload()
  return isFetched
}

/** Returns whether the app has a page in the store. */
export function openAppStore(): boolean {
  if (config.appStoreURL) location.assign(config.appStoreURL)
  return Boolean(config.appStoreURL)
}
