import { onScopeDispose, shallowRef } from 'vue'
import { useLoaded } from '@/utils/mixins/use-loaded'

/** Asks again and again. A tick passes while an answer is awaited, so that a slow line shows something too. */
export function useRepeatedLoad<T>(ask: () => Promise<T>, pause: number) {
  const { loaded, failure: lastFailure, load } = useLoaded(ask)
  /** Unlike the loader's own, it stands while the next answer is awaited. */
  const failure = shallowRef<string>()
  let awaited: object | undefined

  /** Asks at once; an answer that is still on its way no longer counts. */
  async function askNow() {
    const own = (awaited = {})
    await load()
    if (own !== awaited) return
    awaited = undefined
    failure.value = lastFailure.value
  }

  function retry() {
    failure.value = undefined
    void askNow()
  }

  const timer = setInterval(() => !awaited && void askNow(), pause)
  const end = () => clearInterval(timer)
  onScopeDispose(end)
  void askNow()

  return { loaded, failure, askNow, retry, end }
}
