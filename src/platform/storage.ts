const prefix = 'quillmora:'

const deviceKey = 'deviceId'
export const installedVersionKey = 'installedVersion'
export const userIdKey = 'userId'
const own = 'own-'
/** What outlasts a login begins so, and clearing spares it. */
const lasting = [deviceKey, installedVersionKey, own]

/** Where something waits on the phone for the signed-in user: nobody else finds it, and he does after a new login. */
export const ownKey = (name: string) => `${own}${storage.get(userIdKey)}-${name}`

/** What the browser has no room for, or everything where it forbids storage, lasts as long as the app runs. */
const memory = new Map<string, string>()

function inBrowser<T>(act: (kept: Storage) => T): T | undefined {
  try {
    return act(localStorage)
  } catch {
    return undefined
  }
}

function removeWhere(isMeant: (key: string) => boolean) {
  const kept = inBrowser(Object.keys) ?? []
  const keys = kept.filter((key) => key.startsWith(prefix)).map((key) => key.slice(prefix.length))
  for (const key of [...keys, ...memory.keys()]) if (isMeant(key)) storage.remove(key)
}

export const storage = {
  get<T>(key: string): T | undefined {
    const text = memory.get(key) ?? inBrowser((kept) => kept.getItem(prefix + key))
    if (!text) return undefined
    try {
      return JSON.parse(text) as T
    } catch {
      return undefined
    }
  },
  set(key: string, value: unknown) {
    const text = JSON.stringify(value ?? null)
    try {
      localStorage.setItem(prefix + key, text)
      memory.delete(key)
    } catch {
      // The next start must not take an outdated value for this one; of what waits for its user, it is better than none.
      if (!key.startsWith(own)) storage.remove(key)
      memory.set(key, text)
    }
  },
  remove(key: string) {
    memory.delete(key)
    inBrowser((kept) => kept.removeItem(prefix + key))
  },
  /** Removes all whose keys begin so. */
  removeAll: (start: string) => removeWhere((key) => key.startsWith(start)),
  /** Removes what ends with a login. */
  clear: () => removeWhere((key) => !lasting.some((start) => key.startsWith(start))),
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
