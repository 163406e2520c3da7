import { shallowRef } from 'vue'
import { storage } from '@/platform/storage'

const key = 'record'

/** What was searched for on this phone, the newest first. A repeated text keeps its place. */
export function useSearchHistory() {
  const texts = shallowRef(storage.get<string[]>(key) ?? [])

  function keep(wanted: string[]) {
    texts.value = wanted
    storage.set(key, wanted)
  }

  return {
    texts,
    add: (text: string) => void (texts.value.includes(text) || keep([text, ...texts.value])),
    clear: () => keep([]),
  }
}
