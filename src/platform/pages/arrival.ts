import { config } from '@/config'
import { reopenApp } from '../app-update'
import { showDialog, showErrorToast, systemLayer } from '../system'

const givenUp = new Error('cancel')

/**
 * Waits for the code of a page, which the phone may have to fetch. Meanwhile taps do nothing, so that an impatient
 * second one opens nothing more, and the phone's back gives the page up unless it is the first.
 */
export async function arrival<T>(code: Promise<T>, isFirst: boolean): Promise<T> {
  let timer: ReturnType<typeof setTimeout>
  const end = new Promise<never>((_, reject) => {
    timer = setTimeout(reject, config.networkTimeout, new Error('timeout'))
    systemLayer.opening = () => !isFirst && reject(givenUp)
  })
  try {
    return await Promise.race([code, end])
  } catch (error) {
    if (error !== givenUp) void tellCodeFailure(isFirst)
    throw error
  } finally {
    clearTimeout(timer!)
    systemLayer.opening = undefined
  }
}

/** Code is out of reach without a network, and gone once the server has a newer app. */
export async function tellCodeFailure(isFirst = false) {
  const signal = AbortSignal.timeout(5000)
  const isReached = await fetch('/', { method: 'HEAD', cache: 'no-store', signal }).then(
    ({ ok }) => ok,
    () => false,
  )
  const content = isReached ? '页面加载失败，请重新打开应用' : '网络异常，请稍后重试'
  if (!isReached && !isFirst) return showErrorToast(content)
  const cancelText = isFirst ? undefined : '取消'
  const again = await showDialog({ content, cancelText, confirmText: '重新打开' })
  if (again || isFirst) await reopenApp()
}
