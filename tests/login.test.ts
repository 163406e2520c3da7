/*
 * Tests how a login begins, spreads to other windows and ends, and what events raised from outside
 * do to a phone with or without a user. openPhone starts each phone without a login and signs in
 * through the shared helper when given an account, while beginLogin fills in the form and leaves
 * the outcome to the test. Pages and popups are both recognised by their data-page attribute.
 * Order matters with raise: a push or message comes after the phone is open, but a vouched login
 * has to be raised before.
 */
import type { Page } from 'playwright-core'
import { describe, expect, test } from 'vitest'
import { signIn } from '../scripts/sign-in.mjs'
import { openApp, openPage, quiet, raise, serverAddress, stopClock } from './browser'

const shell = '[data-page="/pages/index/index"]'
const loginPage = '[data-page="/pages/login/login"]'
const popup = (name: string) => `[data-page="/pages/global-popup/${name}"]`

/** Some of these tests end a login, so no phone shares its own. */
async function openPhone(account = '') {
  const app = await openApp({ account: '' })
  if (account) await signIn(app, account)
  return app
}

/**
 * Leaves the form by Enter in the code field and does not wait for the outcome, which differs from
 * account to account. The number carries a country prefix and a space that the form has to cope
 * with. check() leaves a ticked box ticked, so this can run again on the same form, as it does
 * after a refusal.
 */
async function enterCode(app: Page, account: string) {
  await app.getByPlaceholder('输入手机号').fill(`+86 ${account}`)
  await app.getByRole('checkbox').check()
  await app.getByPlaceholder('输入验证码').fill('1234')
  await app.getByPlaceholder('输入验证码').press('Enter')
}

async function beginLogin(account: string) {
  const app = await openPhone()
  await enterCode(app, account)
  return app
}

describe('signing in', () => {
  test('opens the shell without a long pause', async () => {
    const app = await openPhone()
    await stopClock(app)
    await enterCode(app, '13800000001')
    // The app's clock stands still, so its timers move on only by the 100 ms of each round, and
    // pauses adds them up. A shell that appears after three rounds gives 300, and ten rounds or
    // more fail the test.
    let pauses = 0
    for (; !(await app.locator(shell).count()); pauses += 100) {
      await quiet(app)
      await app.clock.runFor(100)
    }
    expect(pauses).toBeLessThan(1000)
    await app.clock.resume()
    // The login has to outlive a reload, with the clock running again.
    await app.reload()
    await app.waitForSelector(shell)
  })

  test('asks for the agreement first, and tells why an account is refused', async () => {
    const app = await openPhone()
    await app.getByRole('button', { name: '登录', exact: true }).click()
    await app.getByText('请先同意用户协议').waitFor()
    await enterCode(app, '13800000004')
    await app.getByText('该账号已停用').waitFor()
    // A locator that matches two elements makes getAttribute throw, so this also proves that the
    // code field is the only one marked as refused.
    expect(await app.locator('.login-field.refused input').getAttribute('placeholder')).toBe('输入验证码')
  })

  test('lets a member of two law firms choose', async () => {
    const app = await beginLogin('13800000003')
    const confirm = app.getByRole('button', { name: '确定' })
    await app.getByText('江苏砚溪律师事务所').waitFor()
    expect(await confirm.isDisabled()).toBe(true)
    await app.getByText('江苏砚溪律师事务所').click()
    await confirm.click()
    await app.waitForSelector(shell)
    // The stored user has to carry the chosen firm, not merely some login.
    expect(await app.evaluate(() => localStorage.getItem('quillmora:userInfo'))).toContain('江苏砚溪')
  })

  test('waits for a trusted device, which may be another browser', async () => {
    const trusted = await beginLogin('13800000002')
    await trusted.getByText('登录需授权').waitFor()
    // The first login has no second browser to turn to, so the answer is raised from outside. Once
    // in the shell, this browser is the one asked about the next device.
    await raise('300-new-device', { answer: '2' })
    await trusted.waitForSelector(shell)

    const refused = await beginLogin('13800000002')
    await trusted.getByText('检测到新设备登录').waitFor()
    await trusted.getByRole('button', { name: '拒绝' }).click()
    await refused.getByText('授权未通过！').waitFor()
    await refused.getByRole('button', { name: '我知道了' }).click()

    // The refused browser tries again from the same form, and this time the trusted one lets it in
    // for a while.
    await enterCode(refused, '13800000002')
    await trusted.locator(popup('auth-message')).getByRole('button', { name: '临时授权' }).click()
    await refused.waitForSelector(shell)
  })

  test("ends the waiting with the phone's back, and counts down to the next code behind the other tab", async () => {
    const app = await beginLogin('13800000002')
    await app.getByText('登录需授权').waitFor()
    // Going back has to end the waiting and leave the form usable, since the next step asks for a
    // new code there.
    await app.goBack()
    await app.getByText('登录需授权').waitFor({ state: 'hidden' })
    await app.getByRole('button', { name: '发送验证码' }).click()
    await app.getByText('s后重发').waitFor()
    await app.getByText('密码登录').click()
    await app.getByText('验证登录').click()
    // The text matches whatever number of seconds stands before it. Finding it again shows that
    // the countdown was not lost when the tab was changed.
    await app.getByText('s后重发').waitFor()
  })

  test('counts for every window of the browser', async () => {
    const app = await openPhone('13800000001')
    // A page of the same context shares its cookies and local storage, so the second window
    // reaches the shell without signing in.
    const other = await app.context().newPage()
    await other.goto(await serverAddress())
    await other.waitForSelector(shell)
    await openPage(other, '/pages/personal/setting')
    await other.getByText('退出登录').click()
    // Nothing is done in the first window from here on; it has to follow both the signing out and
    // the signing in of the other.
    await app.waitForSelector(loginPage)
    await other.waitForSelector(loginPage)
    await enterCode(other, '13800000001')
    await app.waitForSelector(shell)
  })

  test('takes what its user has downloaded along when it ends', async () => {
    const app = await openPhone('13800000001')
    // Works inside the page on the database of the app: adds a file when a name is given, and
    // returns how many files there are. Without a name it only counts.
    const kept = (added?: string) =>
      app.evaluate(async (added) => {
        // Only success is handled, so a failed request leaves the promise pending until the test
        // runs out of time.
        const done = <T>(request: IDBRequest<T>) =>
          new Promise<T>((resolve) => (request.onsuccess = () => resolve(request.result)))
        const database = await done(indexedDB.open('quillmora-downloads'))
        // Throws if the store does not exist, so the app must have created it before the first
        // call and must still have it after signing out. The transaction stays open across the
        // awaits because the next request follows directly on the success of the one before.
        const files = database.transaction('files', 'readwrite').objectStore('files')
        if (added) await done(files.add(new File([added], added)))
        const count = await done(files.count())
        // An open connection would hold up a deletion or upgrade of the database by the app.
        database.close()
        return count
      }, added)
    expect(await kept('起诉状.docx')).toBe(1)
    await openPage(app, '/pages/personal/setting')
    await app.getByText('退出登录').click()
    await app.waitForSelector(loginPage)
    expect(await kept()).toBe(0)
  })

  test('takes the word of the operator or of WeChat', async () => {
    // Both are raised before the phone opens, because it offers the one-tap login on arrival. The
    // first phone turns that down and takes the other way in, the second accepts it.
    await raise('320-vouched-login', { service: 'wechat', mobile: '13800000001' })
    await raise('320-vouched-login', { service: 'operator', mobile: '13800000001' })
    const app = await openPhone()
    const view = app.getByRole('dialog', { name: '本机号码一键登录' })
    await view.getByRole('button', { name: '其他方式登录' }).click()
    await app.getByRole('button', { name: '微信登录' }).click()
    await app.waitForSelector(shell)

    const other = await openPhone()
    await other.getByRole('dialog').getByRole('checkbox').check()
    await other.getByRole('dialog').getByRole('button', { name: '本机号码一键登录' }).click()
    await other.waitForSelector(shell)
    await raise('320-vouched-login', { service: 'operator', mobile: 'none' })
    const unknown = await openPhone()
    await unknown.getByRole('button', { name: '返回' }).click()
    await unknown.getByText('无法识别本机号码').waitFor()
  })
})

describe('what the control page raises', () => {
  test('opens one popup at a time above the page', async () => {
    const app = await openPhone('13800000001')
    await raise('600-message', { kind: 'match' })
    await app.waitForSelector(popup('consult-message'))
    await raise('600-message', { kind: 'demand' })
    await app.waitForSelector(popup('consult-service'))
    // The second popup has to replace the first, not lie above it.
    await app.locator(popup('consult-message')).waitFor({ state: 'detached' })
    await app.locator(popup('consult-service')).getByRole('button', { name: '关闭' }).click()
    await app.locator(popup('consult-service')).waitFor({ state: 'detached' })
    // An inert page takes no input, so the attribute must be gone once the last popup has closed.
    expect(await app.locator(shell).getAttribute('inert')).toBeNull()
  })

  test('shows nothing to a phone on which nobody is signed in', async () => {
    const app = await openPhone()
    await raise('500-push', { kind: 'IM_SERVICE_MATE_LAWYER', event: 'click' })
    // Nothing announces a popup that does not come, so the test gives it time to appear before it
    // counts pages.
    await app.waitForTimeout(600)
    expect(await app.locator('[data-page]').count()).toBe(1)
  })

  test('stacks the reminders that are due when the user comes back', async () => {
    const app = await openPhone('13800000001')
    await raise('510-reminder', { kind: 'schedules' })
    await app.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
    const reminders = app.locator(popup('schedule-remind'))
    await reminders.waitFor()
    const dismiss = reminders.getByRole('button', { name: '我知道了' })
    // The popup takes no taps at first.
    await app.waitForTimeout(800)
    const cards = await dismiss.count()
    // Taps the same spot twice within 150 ms, from inside the page so that no round trip stretches
    // the gap. The second tap hits whatever lies there by then, which may be the button of the
    // next card.
    await dismiss.last().evaluate((button: HTMLElement) => {
      const { x, y } = button.getBoundingClientRect()
      const tap = () => (document.elementFromPoint(x + 9, y + 9) as HTMLElement).click()
      tap()
      setTimeout(tap, 150)
    })
    await app.waitForTimeout(500)
    expect(await dismiss.count(), 'a double tap dismisses one').toBe(cards - 1)
    // One card went with the double tap. Of four cards three are left, so the loop clicks three
    // times, and pauses so that a click is not swallowed as the second half of a double tap.
    for (let left = cards - 1; left > 0; left--) {
      await dismiss.last().click()
      await app.waitForTimeout(350)
    }
    await reminders.waitFor({ state: 'detached' })
  })

  test.each([
    ['todo', '/pages/approve/approve-page'],
    ['todoWithoutPage', '/pages/wait-done/wait-done'],
    ['IM_SERVICE_DIALOG', '/pages/im/chat/chat'],
    ['IM_C2C_DIALOG', '/pages/im/chat/chat'],
    ['join_normal_schedule', '/pages/schedule/schedule-info'],
    ['repeated', '/pages/schedule/index'],
    ['join_court_schedule', '/pages/schedule/open-session-info'],
    ['TYPE_TASK_SERVICE', '/pages/order/task-detail'],
    ['IM_SERVICE_MATE_LAWYER', '/pages/global-popup/consult-message'],
    ['birth_notice', '/pages/information/information-list'],
    ['public_notice', '/pages/information/detail-page/public_notice'],
  ])('a tapped push of the kind %s asks for %s', async (kind, route) => {
    const app = await openPhone('13800000001')
    // The route is expected word for word in the console, and the listener has to stand before the
    // push is raised or the message could be missed.
    const asked = app.waitForEvent('console', (message) => message.text() === route)
    await raise('500-push', { kind, event: 'click' })
    await asked
  })
})
