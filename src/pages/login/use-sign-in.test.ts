/*
 * Drives useSignIn with fake timers and mocked server calls, then looks at the stored token, the
 * dialog, the error callback and the tab switch. A new composable is made before each test. Some
 * tests hand signIn a finished answer; those about a trusted device go through awaitTrust, which
 * holds the checks open so that they can be answered out of order.
 */
import { effectScope, ref } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import type { LoginResult } from '@/api/admin'
import type { ApiCallResult } from '@/api/request'
import { storage } from '@/platform/storage'
import { useSignIn, type LoginAnswer } from './use-sign-in'

/**
 * vi.mock is moved above the imports, so the mocks its factories use have to be hoisted as well,
 * or they would not exist yet.
 */
const calls = vi.hoisted(() => ({
  deviceAuthCheck: vi.fn(),
  selectOri: vi.fn(),
  setClientId: vi.fn(),
  loginIM: vi.fn(),
  switchTab: vi.fn(),
}))

vi.mock('@/api', () => ({ $api: { admin: calls } }))
vi.mock('@/utils/im-session', () => ({ loginIM: calls.loginIM, logoutIM: async () => {} }))
vi.mock('@/utils/tab-bar', () => ({ switchTab: calls.switchTab }))
vi.mock('@/utils/userInfo', () => ({ setUserInfo: async () => {} }))

/**
 * Resolves to the pair of error and response that signIn awaits. Code 1 lets finishLogin go on,
 * while code 0 makes it show `msg`.
 */
const answer = (data: Partial<LoginResult>, code = 1) =>
  Promise.resolve([null, { data: { code, msg: '已停用', data } }] as unknown as ApiCallResult<LoginResult>)
const complete = { token: 'new', day: 7, im_user_id: 1, im_user_sig: '', avatar: '' }
const firm = (admin_id: number) => ({ admin_id, lawfirm_name: '', lawfirm_logo: '', nickname: '' })

const showError = vi.fn()
const chooseFirm = vi.fn()
let page: ReturnType<typeof useSignIn>

beforeEach(() => {
  vi.useFakeTimers()
  // A return value set in one test is gone in the next, where the mocks give undefined until they
  // are set again.
  vi.resetAllMocks()
  storage.clear()
  // useSignIn registers onScopeDispose, which needs an active effect scope when no component is
  // around.
  page = effectScope().run(() => useSignIn({ mobile: ref('13800000002'), chooseFirm, showError }))!
})

/**
 * The async variant lets promise callbacks run as well, so wait(0) is enough to carry a resolved
 * answer through the awaits that follow it.
 */
const wait = (milliseconds: number) => vi.advanceTimersByTimeAsync(milliseconds)

/** Every check stays open until the test answers it. */
async function awaitTrust(checks: number) {
  const answers: ((result: ApiCallResult<LoginResult>) => void)[] = []
  // The resolvers are kept in the order of the calls, so index 0 belongs to the oldest check.
  calls.deviceAuthCheck.mockImplementation(() => new Promise((resolve) => answers.push(resolve)))
  await page.signIn(answer({ is_auth: 1, device_id: 9 }))
  // A check starts every 1500 ms, so three of them take 4500 ms of fake time.
  await wait(1500 * checks)
  return async (index: number, data: Partial<LoginResult>) => {
    answers[index](await answer(data))
    await wait(0)
  }
}

test('enters once, though several checks say that the device may', async () => {
  const decide = await awaitTrust(3)
  await decide(0, { is_auth: 1 })
  // Check 0 left the matter open. Check 2 decides and ends the poll, so check 1, answered last
  // with the token 'late', must be dropped.
  await decide(2, { is_auth: 2, ...complete })
  await decide(1, { is_auth: 2, ...complete, token: 'late' })
  // Three more checks would fit into 5000 ms, so a count that stays at 3 shows that the timer has
  // stopped.
  await wait(5000)
  expect([calls.switchTab.mock.calls.length, calls.deviceAuthCheck.mock.calls.length]).toEqual([1, 3])
  expect(storage.get('token')).toBe('new')
})

test('forgets a check that is answered after the user has given up', async () => {
  const decide = await awaitTrust(1)
  page.closeDialog()
  await decide(0, { is_auth: 2, ...complete })
  await wait(5000)
  expect([storage.get('token'), page.dialog.value, calls.deviceAuthCheck.mock.calls.length]).toEqual([
    undefined,
    undefined,
    1,
  ])
})

test('tells that a trusted device has refused', async () => {
  const decide = await awaitTrust(1)
  await decide(0, { is_auth: -1 })
  expect(page.dialog.value).toBe('refused')
})

test('enters the only law firm without asking', async () => {
  calls.selectOri.mockReturnValue(answer({ is_auth: 3, ...complete }))
  void page.signIn(answer({ is_auth: 3, device_id: 9, lawfirm_list: [firm(1003)] }))
  // The token is stored before `enter` reaches its closing fakeSleep(350), so the test need not
  // wait for signIn to finish.
  await wait(0)
  expect(calls.selectOri).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ keeplogin: 1, device_id: 9, mobile: '13800000002', admin_id: 1003 }),
  )
  expect([storage.get('token'), chooseFirm.mock.calls.length]).toEqual(['new', 0])
})

test('lets the user choose among several, whose answer completes the login', async () => {
  const lawfirmList = [firm(1003), firm(2003)]
  await page.signIn(answer({ is_auth: 3, device_id: 9, lawfirm_list: lawfirmList }))
  expect(chooseFirm).toHaveBeenCalledWith(expect.objectContaining({ lawfirmList }))
  const chosen: LoginAnswer = { code: 1, msg: '', data: { is_auth: 3, device_id: 9, ...complete } }
  // The answer still says is_auth 3. onGetNewToken turns that into 2, so the login completes
  // instead of asking for a firm again.
  void chooseFirm.mock.calls[0][0].onGetNewToken(chosen)
  await wait(0)
  expect(storage.get('token')).toBe('new')
})

// The rows reach showError by different ways: code 0 shows the server's own text, a missing
// response and an HTML string both lack data.code, and an empty lawfirm_list is turned down in
// enterFirm.
test.each<[string, Promise<ApiCallResult<LoginResult>>, string]>([
  ['a refusal', answer({}, 0), '已停用'],
  ['no answer', Promise.resolve([{ errMsg: 'request:fail' }]), '登录异常'],
  ['a page instead of an answer', Promise.resolve([null, { data: '<html>' }] as never), '登录异常'],
  ['an account without a law firm', answer({ is_auth: 3, lawfirm_list: [] }), '登录异常'],
])('stays usable after %s', async (_, login, text) => {
  await page.signIn(login)
  expect(showError).toHaveBeenCalledExactlyOnceWith(text)
  expect([page.busy.value, page.dialog.value]).toEqual([false, undefined])
})

test('says so when the messaging service does not let the user in', async () => {
  // `enter` logs the error it catches; the spy keeps that out of the test output.
  vi.spyOn(console, 'error').mockReturnValue()
  calls.loginIM.mockRejectedValue(new Error('IM登录失败'))
  await page.signIn(answer(complete))
  expect(showError).toHaveBeenCalledExactlyOnceWith('登录异常')
  expect([page.busy.value, calls.switchTab.mock.calls.length]).toEqual([false, 0])
})
