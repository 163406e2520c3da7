import { getCurrentPages, pageUrl } from '@/platform/pages'
import { globalData } from './global-data'
import { $navigateTo } from './navigator'

type Popup = 'consult-message' | 'consult-service' | 'auth-message'

/** Opens a full-screen popup; of two, the later replaces the earlier, even if that has yet to open. */
const opener = (popup: Popup) => (params: object) => {
  if (!getCurrentPages().length) return
  $navigateTo({ url: pageUrl(`/pages/global-popup/${popup}`, params), replaces: 'pages/global-popup/' })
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
