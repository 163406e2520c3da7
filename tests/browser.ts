import {
  chromium,
  type Browser,
  type BrowserContext,
  type BrowserContextOptions,
  type Page,
} from 'playwright-core'
import { afterAll, afterEach, expect } from 'vitest'
import { startBuiltApp } from '../scripts/setup.mjs'
import { signIn } from '../scripts/sign-in.mjs'

/** For a busy machine; what works is seldom waited for. */
const patience = 120_000

/** Each phone is a window, and would load the pages that Chromium's address bar suggests with. */
const withoutSuggestions = '--disable-features=WebUIOmniboxPopup,WebUIOmniboxAimPopup'

let edition: ReturnType<typeof startBuiltApp> | undefined
let browser: Browser | undefined
const faults: string[] = []
const opened: Page[] = []

afterEach(async () => {
  for (const page of opened.splice(0)) await page.context().close()
  expect(faults.splice(0), 'errors in the browser').toEqual([])
})

afterAll(async () => {
  await browser?.close()
  ;(await edition)?.stop()
})

/** Each file has a server of its own, so that none meets what another has changed or raised. */
export const serverAddress = async () => (await (edition ??= startBuiltApp())).address

/** Lets the control page act. */
export async function raise(action: string, chosen: object = {}) {
  const origin = await serverAddress()
  const url = `${origin}/_console/actions/${action}`
  const response = await fetch(url, { method: 'POST', headers: { origin }, body: JSON.stringify(chosen) })
  if (!response.ok) throw new Error(`The control page refused ${action}`)
}

interface Phone extends Pick<
  BrowserContextOptions,
  'bypassCSP' | 'hasTouch' | 'isMobile' | 'reducedMotion' | 'serviceWorkers'
> {
  /** Another way to the server. */
  address?: string
  width?: number
  height?: number
  path?: string
  /** Signed in at the start; empty leaves the app on its login page. */
  account?: string
}

/** The app as a phone shows it. Any uncaught error fails the test that opened it. */
export async function openApp({
  address,
  path = '/',
  account = '13800000001',
  ...phone
}: Phone = {}): Promise<Page> {
  const server = address ?? (await serverAddress())
  const storageState = account ? await storedLogin(server, account) : undefined
  const page = await newPhone({ ...phone, storageState })
  page.on('pageerror', (error) => faults.push(error.message))
  opened.push(page)
  await page.goto(server + path)
  await page.waitForSelector(`[data-page="${account ? '/pages/index/index' : '/pages/login/login'}"]`)
  return page
}

async function newPhone({ width = 390, height = 844, ...options }: Phone & BrowserContextOptions) {
  browser ??= await chromium.launch({ executablePath: process.env.CHROMIUM, args: [withoutSuggestions] })
  const context = await browser.newContext({
    viewport: { width, height },
    hasTouch: true,
    isMobile: true,
    locale: 'zh-CN',
    permissions: ['clipboard-read', 'clipboard-write'],
    // Each phone would fetch the whole app for later.
    serviceWorkers: 'block',
    // A tap can miss what still moves.
    reducedMotion: 'reduce',
    ...options,
  })
  await context.addInitScript(tapCalmly)
  const page = await context.newPage()
  page.setDefaultTimeout(patience)
  watchTraffic(page)
  return page
}

/** Tests tap faster than a finger does, so their taps tell times that lie apart. */
function tapCalmly() {
  let last = 0
  const calm = (event: Event) => {
    if (!event.isTrusted) return
    last = Math.max(event.timeStamp, last + 1000)
    Object.defineProperty(event, 'timeStamp', { value: last })
  }
  addEventListener('click', calm, true)
}

type Login = Awaited<ReturnType<BrowserContext['storageState']>>
const logins = new Map<string, Promise<Login>>()

/** What a login leaves on a phone. Each account signs in once; its other phones start from there. */
function storedLogin(address: string, account: string) {
  const key = `${address} ${account}`
  const login = logins.get(key) ?? firstLogin(address, account)
  logins.set(key, login)
  return login
}

async function firstLogin(address: string, account: string) {
  const page = await newPhone({})
  await page.goto(address)
  await signIn(page, account)
  const login = await page.context().storageState()
  await page.context().close()
  return login
}

/** Opens a route the way the app does and waits until it stands on top. */
export async function openPage(page: Page, url: string, call: '$navigateTo' | '$reLaunch' = '$navigateTo') {
  const failure = await page.evaluate(
    ({ url, call }) =>
      new Promise((resolve) =>
        globalThis[call]({ url, success: () => resolve(''), fail: ({ errMsg }) => resolve(errMsg) }),
      ),
    { url, call },
  )
  expect(failure).toBe('')
  const top = page.locator('[data-page]:not([inert])').last()
  await top.waitFor()
  return top
}

/** One block of the demo page. */
export async function openBlock(name: string, options?: Phone) {
  const page = await openApp(options)
  await openPage(page, `/pages/component-demo/demo-index?block=${name}`)
  const block = page.locator(`[data-page]:not([inert]) [data-block="${name}"]`)
  await block.waitFor()
  return { page, block }
}

/** Keeps the app's timers from running until the test lets them. */
export async function stopClock(page: Page) {
  await page.clock.install()
  await page.clock.pauseAt(Date.now() + 1000)
}

interface Finger {
  x: number
  y: number
  radiusX?: number
  radiusY?: number
}

/**
 * Puts a finger on the page. Its events tell their own times, a frame apart, so that a busy machine turns no flick
 * into a slow pull.
 */
export async function putFinger(page: Page, x: number, y: number, radius = 1) {
  const devtools = await page.context().newCDPSession(page)
  let timestamp = Date.now() / 1000
  const send = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: Finger[]) =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints, timestamp })
  const pass = (milliseconds: number) => (timestamp += milliseconds / 1000)
  await send('touchStart', { x, y, radiusX: radius, radiusY: radius })
  return {
    async moveTo(x: number, y: number) {
      pass(16)
      await send('touchMove', { x, y })
    },
    async lift(rest = 0) {
      pass(16 + rest)
      await send('touchEnd')
    },
  }
}

/** How many answers each phone waits for, and since when. */
const traffic = new WeakMap<Page, { open: number; since: number }>()

function watchTraffic(page: Page) {
  const seen = { open: 0, since: 0 }
  const count = (change: number) => () => {
    seen.open += change
    seen.since = Date.now()
  }
  page.on('request', count(1)).on('requestfinished', count(-1)).on('requestfailed', count(-1))
  traffic.set(page, seen)
}

/** Waits until the page has asked for nothing for a while. */
export async function quiet(page: Page, milliseconds = 300) {
  const seen = traffic.get(page)!
  const begin = Date.now()
  while (seen.open > 0 || Date.now() - Math.max(begin, seen.since) < milliseconds) {
    await page.waitForTimeout(50)
    // On a busy machine the page may still have to deal with the last answer.
    await page.evaluate(() => {})
  }
}
