import { on } from '@/platform/bus'
import { fetchPage, getCurrentPages, isWriting, navigateTo, pageUrl, type ParamsOf } from '@/platform/pages'
import { isDebouncing } from './debounce'
import { globalData } from './global-data'

type Popup = 'consult-message' | 'consult-service' | 'auth-message'

const wait = 200
let due: ReturnType<typeof setTimeout> | undefined
on('login-ended', () => clearTimeout(due))

/**
 * What comes from outside is cancelled by no tap, lets the step go first that a tap has begun, and waits until nobody is
 * writing.
 */
function openSoon(url: string) {
  clearTimeout(due)
  due = setTimeout(() => {
    if (isDebouncing() || isWriting()) openSoon(url)
    else navigateTo({ url, replaces: 'pages/global-popup/' })
  }, wait)
}

/** Opens a full-screen popup; of two, the later replaces the earlier, even if that has yet to open. */
const opener = (popup: Popup) => (params: object) => {
  if (!getCurrentPages().length) return
  const url = pageUrl(`/pages/global-popup/${popup}`, params as ParamsOf<`/pages/global-popup/${Popup}`>)
  fetchPage(url)
  openSoon(url)
}

/** A consultation matched to the lawyer. */
export const showConsultMessage = opener('consult-message')
/** A new consultation demand (`tab` 1) or a new order (`tab` 0). */
export const showConsultService = opener('consult-service')
/** A new device asks to log in. */
export const showAuthService = opener('auth-message')

/** The match that a push left while the app was starting; the first page that can show it takes it. */
export function showWaitingConsult() {
  const match = globalData.IM_SERVICE_MATE_LAWYER_DATA
  globalData.IM_SERVICE_MATE_LAWYER_DATA = undefined
  if (match) showConsultMessage(match)
}
