import { getCurrentPages, onBackPress } from '@/platform/pages'
import { $navigateBack, $redirectTo } from '@/utils/navigator'

const home = '/pages/schedule/index'

/** Puts the schedule home in the page's place; where it lies beneath, it is there already. */
export function leaveForHome() {
  if (getCurrentPages().at(-2)?.route === home.slice(1)) $navigateBack()
  else $redirectTo({ url: home })
}

/** Whoever came from a notice, which gives its category, goes on to the schedule home. Tells whether he did. */
export function useNoticeBack(category: unknown): boolean {
  const isFromNotice = category !== undefined
  onBackPress(() => {
    if (isFromNotice) leaveForHome()
    return isFromNotice
  })
  return isFromNotice
}
