import { config } from '@/config'
import { leaveUnasked, reload } from './reload'
import { installedVersionKey, storage } from './storage'
import { showWaiting } from './system'

/** The offered version that was last fetched. */
export const installedVersion = () => storage.get<string>(installedVersionKey)

/** Lets the phone keep all files of the newest app that it has heard of. */
async function keepFiles() {
  const { active } = await navigator.serviceWorker.ready
  const used = performance.getEntriesByType('resource').map(({ name }) => new URL(name).pathname)
  const { port1, port2 } = new MessageChannel()
  await new Promise<void>((resolve, reject) => {
    port1.onmessage = ({ data: isKept }) =>
      isKept ? resolve() : reject(new Error('Not all files of the app could be fetched'))
    active!.postMessage(used, [port2])
  })
}

const warn = (error: unknown) => console.warn('The app will not start offline:', error)

/** From now on the app starts without a network, also after each release. */
export async function keepApp() {
  if (import.meta.env.DEV || !navigator.serviceWorker) return
  navigator.serviceWorker.addEventListener('controllerchange', () => void keepFiles().catch(warn))
  await navigator.serviceWorker.register('/service-worker.js').then(keepFiles).catch(warn)
}

async function fetchNewest() {
  const registration = await navigator.serviceWorker?.getRegistration()
  if (!registration) return
  await registration.update()
  const worker = registration.installing ?? registration.waiting
  if (worker)
    await new Promise<void>((resolve, reject) =>
      worker.addEventListener('statechange', () => {
        if (worker.state === 'activated') resolve()
        else if (worker.state === 'redundant') reject(new Error('The newest app could not be fetched'))
      }),
    )
  await keepFiles()
}

/**
 * What the phone keeps would open again, so it has to be replaced before the app starts anew. On a slow line the rest
 * goes on arriving after the end.
 */
const keepNewest = () =>
  Promise.race([
    fetchNewest(),
    new Promise<never>((_, reject) => setTimeout(reject, config.networkTimeout, new Error('timeout'))),
  ])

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
  const endWaiting = showWaiting('正在下载')
  const isFetched = await fetchUpdate(version)
  endWaiting()
  if (isFetched) reload()
  return isFetched
}

/** Starts the app anew, as the newest that can be had. */
export async function reopenApp() {
  showWaiting()
  await keepNewest().catch(() => {})
  reload()
}

/** Returns whether the app has a page in the store. */
export function openAppStore(): boolean {
  if (!config.appStoreURL) return false
  leaveUnasked()
  location.assign(config.appStoreURL)
  return true
}
