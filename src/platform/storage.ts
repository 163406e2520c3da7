const prefix = 'quillmora:'

const deviceKey = 'deviceId'
export const installedVersionKey = 'installedVersion'
/** Its entries carry their user's id. */
export const withdrawalsKey = 'withdrawalStore'
/** What outlasts a login, so that clearing spares it. */
const lasting = [deviceKey, installedVersionKey, withdrawalsKey].map((key) => prefix + key)

const ownKeys = () => Object.keys(localStorage).filter((key) => key.startsWith(prefix))

export const storage = {
  get<T>(key: string): T | undefined {
    const text = localStorage.getItem(prefix + key)
    if (text === null) return undefined
    try {
      return JSON.parse(text) as T
    } catch {
      return undefined
    }
  },
  set(key: string, value: unknown) {
    localStorage.setItem(prefix + key, JSON.stringify(value ?? null))
  },
  remove(key: string) {
    localStorage.removeItem(prefix + key)
  },
  clear() {
    for (const key of ownKeys()) if (!lasting.includes(key)) localStorage.removeItem(key)
  },
}

/** Runs when another window of this browser has changed or removed a value. */
export function onChangeElsewhere(key: string, run: () => void) {
  addEventListener('storage', (event) => {
    if (event.key === prefix + key) run()
  })
}

/** The push service's id of this installation. */
export function getClientId(callback?: (id: string) => void): string {
  let id = storage.get<string>(deviceKey)
  if (!id) {
    id = Array.from(crypto.getRandomValues(new Uint8Array(16)), (byte) =>
      byte.toString(16).padStart(2, '0'),
    ).join('')
    storage.set(deviceKey, id)
  }
  callback?.(id)
  return id
}
