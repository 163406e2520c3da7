import { ref, type Ref } from 'vue'
import type { ApiCallResult } from '@/api/request'

/** Why a page has nothing to show: the server's word, when there is one. */
export const loadFailure = (msg?: string) => msg || '加载失败，请稍后重试'

/** What a page shows of one call's answer. A refusal keeps the former answer, and is told beside it. */
export function useLoaded<T>(ask: () => Promise<ApiCallResult<T>>, refused?: (msg: string) => void) {
  const loaded = ref() as Ref<T | undefined>
  /** Why there is nothing to show yet. */
  const failure = ref<string>()
  let newest = 0

  async function load() {
    const own = ++newest
    failure.value = undefined
    const [error, response] = await ask()
    if (own !== newest || error?.loginEnded) return
    const msg = response?.data.msg
    if (response?.data.code === 1) loaded.value = response.data.data
    else if (loaded.value === undefined) failure.value = loadFailure(msg)
    else if (msg) refused?.(msg)
  }

  /** Before another question: the answer goes, and so does one that is still on its way. */
  function forget() {
    newest++
    loaded.value = undefined
    failure.value = undefined
  }

  return { loaded, failure, load, forget }
}
