import { getCurrentPages, pageUrl } from '@/platform/pages'
import { $navigateTo, $redirectTo } from './navigator'

/** Opens a full-screen popup; it replaces one that is already on top. */
const opener = (popup: string) => (params: object) => {
  const top = getCurrentPages().at(-1)
  if (!top) return
  const open = top.route.includes('global-popup') ? $redirectTo : $navigateTo
  open({ url: pageUrl(`/pages/global-popup/${popup}`, params) })
}

/** A consultation matched to the lawyer. */
export const showConsultMessage = opener('consult-message')
/** A new consultation demand (`tab` 1) or a new order (`tab` 0). */
export const showConsultService = opener('consult-service')
/** A new device asks to log in. */
export const showAuthService = opener('auth-message')
