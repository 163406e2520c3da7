import { onScopeDispose, shallowRef } from 'vue'
import { CallFailure, loadFailed } from '@/api/request'

/** What to tell when something could not be loaded; nothing at the end of a login. */
export function loadFailure(reason: unknown): string | undefined {
  if (reason instanceof CallFailure) return reason.failure?.loginEnded ? undefined : reason.message
  console.error(reason)
  return loadFailed
}

/** What choices are read with. */
export type Source<T = unknown> = Pick<ReturnType<typeof useLoaded<T>>, 'loaded' | 'failure' | 'load'>

/**
 * What a page shows of the newest answer, which `ask` gives or throws, as `answerOf` does. A refusal keeps the former
 * answer, and is told beside it.
 */
export function useLoaded<T>(ask: () => Promise<T>, refused?: (msg: string) => void) {
  const loaded = shallowRef<T>()
  /** Why there is nothing to show yet. */
  const failure = shallowRef<string>()
  let newest = 0
  // Once the page has gone there is nobody to tell.
  onScopeDispose(() => void newest++, true)

  async function load() {
    const own = ++newest
    failure.value = undefined
    try {
      const answer = await ask()
      if (own === newest) loaded.value = answer
    } catch (reason) {
      if (own !== newest) return
      if (loaded.value === undefined) failure.value = loadFailure(reason)
      else if (reason instanceof CallFailure && reason.msg) refused?.(reason.msg)
    }
  }

  /** Before another question: the answer goes, and so does one that is still on its way. */
  function forget() {
    newest++
    loaded.value = undefined
    failure.value = undefined
  }

  return { loaded, failure, load, forget }
}
