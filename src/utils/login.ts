import dayjs from 'dayjs'
import { $api } from '@/api'
import type { LoginResult } from '@/api/admin'
import { setAppBadge } from '@/platform/badge'
import { emit } from '@/platform/bus'
import { forgetDownloads } from '@/platform/downloads'
import { releaseFiles } from '@/platform/files'
import { getCurrentPages } from '@/platform/pages'
import { getClientId, storage, userIdKey } from '@/platform/storage'
import { logoutIM } from './im-session'
import { $reLaunch } from './navigator'
import { throttle } from './throttle'

export const loginPage = '/pages/login/login'

export const getToken = () => storage.get<string>('token') ?? ''

/** Begins a login. A former one ends with all its data: nothing may go out or come in under it any more. */
export function setLoginToken({ token, day, im_user_id }: Pick<LoginResult, 'token' | 'day' | 'im_user_id'>) {
  if (getToken()) endLogin({ stay: true })
  const now = dayjs()
  storage.set(userIdKey, im_user_id)
  storage.set('token', token)
  storage.set('tokenOptions', {
    loginDate: now,
    refreshDate: now.add(1, 'day'),
    forceLoginDate: now.add(day, 'day'),
  })
  emit('login-begun')
}

/** Whether a login is stored whose forced end has not passed. */
export function isLoggedIn(): boolean {
  const forced = storage.get<{ forceLoginDate: string }>('tokenOptions')?.forceLoginDate
  return Boolean(getToken()) && !(forced && dayjs().isAfter(forced))
}

/** The login stays stored, but the next start asks for a new one. */
export const expireLogin = () => storage.set('tokenOptions', { forceLoginDate: dayjs() })

const openLoginPage = throttle(() => $reLaunch({ url: loginPage }), 1000)

/** Whether the user is on the login page, or on one that it has opened, such as for a forgotten password. */
export const isSigningIn = () => getCurrentPages().some(({ route }) => route === loginPage.slice(1))

/** Whether clients' data may show above the pages: a stored login can lie behind the login page. */
export const isInUse = () => Boolean(getToken()) && !isSigningIn()

interface LoginEnd {
  /** The login that ends, empty for a call that had none. Another one that is stored by now stays. */
  token?: string
  /** Milliseconds for which a message stays readable before the login page opens. */
  delay?: number
  /** The caller sees to the login page itself. */
  stay?: boolean
}

/** Ends a login on this device: whatever its way, all that does not wait for its user goes at once. */
export function endLogin({ token = getToken(), delay = 0, stay = false }: LoginEnd = {}) {
  if (getToken() !== token) return
  emit('login-ended')
  setAppBadge(0)
  void logoutIM()
  void forgetDownloads()
  releaseFiles()
  storage.clear()
  if (!stay) setTimeout(leaveForLogin, delay)
}

function leaveForLogin() {
  if (!getToken() && !isSigningIn()) openLoginPage()
}

/** Leaves the account. The device keeps the login when the server does not agree. */
export async function logout() {
  const token = getToken()
  const [, response] = await $api.admin.logout({ clientId: getClientId() })
  if (response?.data.code === 1) endLogin({ token })
}
