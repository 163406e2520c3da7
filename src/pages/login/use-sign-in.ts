/*
 * Turns the answer to a login request into a stored session, or leads back to the form. signIn
 * awaits the request and passes its body to finishLogin, which branches on is_auth: 1 polls until
 * a trusted device decides, 3 settles on a law firm, and other values go straight to `enter`. The
 * two detours also lead to `enter` when they succeed. They share `poll`, the timer whose checks
 * may still act, so stopping it also voids the checks already sent.
 */
import { onScopeDispose, shallowRef, type Ref } from 'vue'
import { $api } from '@/api'
import type { Lawfirm, LoginResult } from '@/api/admin'
import type { ApiCallResult, ServerResponseBody } from '@/api/request'
import { platformName } from '@/platform/device'
import { closeAuthorisation } from '@/platform/one-tap-login'
import { loginIM } from '@/utils/im-session'
import { setLoginToken } from '@/utils/login'
import { fakeSleep } from '@/utils/plain'
import { switchTab } from '@/utils/tab-bar'
import { getClientId, getClientName } from '@/utils/unipush'
import { setUserInfo } from '@/utils/userInfo'

export type LoginAnswer = ServerResponseBody<LoginResult>

export interface FirmChoice {
  /** What the choice is sent with. */
  params: object
  lawfirmList: Lawfirm[]
  onGetNewToken: (answer: LoginAnswer) => Promise<void>
}

const pollInterval = 1500
const failure = '登录异常'

interface SignInPage {
  /** As typed; empty when another service vouches for the user. */
  mobile: Readonly<Ref<string>>
  chooseFirm: (choice: FirmChoice) => void
  showError: (text: string) => void
}

/** Leads every way of signing in from the server's first answer to the open shell. */
export function useSignIn({ mobile, chooseFirm, showError }: SignInPage) {
  const busy = shallowRef(false)
  const dialog = shallowRef<'authorising' | 'refused'>()
  let poll: ReturnType<typeof setInterval> | undefined

  function stopPoll() {
    clearInterval(poll)
    // Unsetting `poll` matters as much as clearing the timer: a check already under way compares
    // its own timer with it and drops out.
    poll = undefined
  }
  onScopeDispose(stopPoll)

  function closeDialog() {
    stopPoll()
    dialog.value = undefined
  }

  /** Back to the form, with a word on why. */
  function giveUp(reason: string) {
    closeAuthorisation()
    closeDialog()
    showError(reason)
  }

  async function signIn(login: Promise<ApiCallResult<LoginResult>>, markRefused?: () => void) {
    busy.value = true
    try {
      const [, response] = await login
      // A failing server may send a page instead of an answer.
      if (response?.data.code === undefined) giveUp(failure)
      else await finishLogin(response.data, markRefused)
    } finally {
      // `busy` covers signIn alone. With is_auth 1 it is false again as soon as the polling has
      // begun, and from then on `dialog` tells the state.
      busy.value = false
    }
  }

  async function finishLogin({ code, msg, data }: LoginAnswer, markRefused?: () => void) {
    if (code === 0) {
      giveUp(msg)
      markRefused?.()
    }
    if (code !== 1) return
    if (data.is_auth === 1) awaitTrustedDevice(data.device_id)
    else if (data.is_auth === 3) await enterFirm(data, { client_name: getClientName() })
    else await enter(data)
  }

  // Built anew for each request, so it carries the mobile number and client id of that moment.
  const identify = (device_id: number) => ({
    keeplogin: 1,
    device_id,
    mobile: mobile.value,
    clientId: getClientId(),
    client_id: getClientId(),
  })

  function awaitTrustedDevice(device_id: number) {
    closeAuthorisation()
    // A second sign-in may start while an earlier one is still polled; the old timer has to go
    // before `poll` is overwritten, or it could no longer be cleared.
    stopPoll()
    dialog.value = 'authorising'
    const own = setInterval(async () => {
      const [error, response] = await $api.admin.deviceAuthCheck(identify(device_id))
      // Checks overlap: the first one that decides ends them all, as the user may have done by now.
      if (own !== poll) return
      // A failed check shows the error but leaves the timer running, so the next check can still
      // decide.
      if (error) showError(failure)
      else await decide(response.data.data)
    }, pollInterval)
    poll = own
  }

  // Null or another is_auth, such as 1 while the device has not decided, matches no branch, and
  // the poll goes on.
  async function decide(data: LoginResult | null) {
    if (data?.is_auth === 2) await enter(data)
    if (data?.is_auth === 3) {
      closeDialog()
      await enterFirm(data)
    }
    if (data?.is_auth === -1) {
      closeDialog()
      // Set after closeDialog, which would otherwise empty it again.
      dialog.value = 'refused'
    }
  }

  async function enterFirm({ device_id, lawfirm_list = [] }: LoginResult, more = {}) {
    const params = { ...identify(device_id), ...more }
    // The answer may still carry is_auth 3. Writing 2 over it sends finishLogin on to `enter`
    // rather than back into the choice of a firm.
    const onGetNewToken = ({ data, ...answer }: LoginAnswer) =>
      finishLogin({ ...answer, data: { ...data, is_auth: 2 } })
    closeAuthorisation()
    // Several firms are left to chooseFirm, none ends in giveUp, and a single one is entered
    // without asking.
    if (lawfirm_list.length > 1) return chooseFirm({ params, lawfirmList: lawfirm_list, onGetNewToken })
    if (!lawfirm_list.length) return giveUp(failure)
    const { admin_id } = lawfirm_list[0]
    const [, response] = await $api.admin.selectOri({ ...params, admin_id })
    if (response) await onGetNewToken(response.data)
    else giveUp(failure)
  }

  async function enter(data: LoginResult) {
    // Runs before the first await, so another open check finds `poll` changed and cannot enter a
    // second time.
    stopPoll()
    setLoginToken(data)
    // Not awaited, so the login does not wait for the client id to be registered.
    void $api.admin.setClientId({ clientId: getClientId(), device: platformName })
    await setUserInfo()
    try {
      await loginIM(data)
    } catch (error) {
      console.error(error)
      return giveUp(failure)
    }
    switchTab({ url: '/pages/information/index', isReLaunch: true })
    // The authorisation view is closed 350 ms after the switch, not before it. `busy` stays true
    // meanwhile if signIn is still waiting for this.
    await fakeSleep(350)
    closeAuthorisation()
  }

  return { busy, dialog, closeDialog, signIn }
}
