import { markRaw, shallowReactive, type Component } from 'vue'
import type { RoutePath } from '@/routes'
import { platformName } from '../device'
import { reportFault } from '../fault'
import type { Failure, Handlers } from '../http'
import { pressSystemBack, showSystemToast, systemLayer } from '../system'
import { arrival } from './arrival'
import { followStack, startHistory } from './history'
import type { AnswerFrom } from './params'
import { globalWindowStyle, type Route, type WindowStyle } from './route'

export type PageHook =
  'show' | 'ready' | 'hide' | 'stay' | 'unload' | 'pullDownRefresh' | 'backPress' | 'dismiss' | 'barBack'

export interface Page {
  id: number
  /** Without the leading "/", such as "pages/login/login". */
  route: string
  /** The text after the "?" of the address that opened the page; it stays in memory. */
  query: string
  window: WindowStyle
  component: Component
  /** Popups, toasts and sheets are drawn here, at the end of their own page. */
  overlays: HTMLElement
  hooks: Partial<Record<PageHook, Set<() => unknown>>>
  stopPullDownRefresh?: () => void
  /** What the page's component exposes, for the pages above it. */
  exposed?: Record<string, unknown>
  /** Takes the answer when this page was opened as a picker; nothing when it leaves without one. */
  answer?: { event: string; take: (value: unknown) => void }
}

export interface NavigateOptions extends Handlers<void> {
  url: string
  /** A page on top whose route begins so gives its place to the new one. */
  replaces?: string
  answer?: Page['answer']
}

export interface BackOptions extends Handlers<void> {
  delta?: number
  /** The page is already out of sight, and does not move there again. */
  isGone?: boolean
}

type Call = 'navigateTo' | 'redirectTo' | 'reLaunch' | 'switchTab' | 'navigateBack'

let routes = new Map<string, Route>()
let loadPage = async (_path: string): Promise<{ default: Component } | undefined> => undefined
let lastId = 0
let lastMove = Promise.resolve()
const interceptors: { calls: Call[]; see: (options: NavigateOptions) => void }[] = []

export const stack = shallowReactive<Page[]>([])
/** Pages that have left the stack and are still moving out of sight. */
export const leaving = shallowReactive<Page[]>([])
const leavingTime = 320

export const topPage = () => stack.at(-1)

export function startPages(table: Route[], load: typeof loadPage, entry: string) {
  routes = new Map(table.map((route) => [route.path, route]))
  loadPage = load
  startHistory(pressBack)
  reLaunch({ url: entry })
}

export function addNavigationInterceptor(calls: Call[], see: (options: NavigateOptions) => void) {
  interceptors.push({ calls, see })
}

/** What a page gets once it is drawn. */
export function attach(page: Page, parts: Pick<Page, 'exposed' | 'stopPullDownRefresh'>) {
  Object.assign(page, parts)
}

/** Runs the hooks until one returns true; what opened last answers the phone's back first. */
export function run(page: Page | undefined, hook: PageHook): boolean {
  const hooks = [...(page?.hooks[hook] ?? [])]
  if (hook === 'backPress' || hook === 'dismiss') hooks.reverse()
  return hooks.some((each) => {
    try {
      return each() === true
    } catch (error) {
      reportFault(error)
      return false
    }
  })
}

export const navigateTo = (options: NavigateOptions) =>
  move('navigateTo', options, async () => {
    const page = await open(options)
    if (options.replaces && topPage()?.route.startsWith(options.replaces)) leave(1)
    else run(topPage(), 'hide')
    stack.push(page)
  })

export const redirectTo = (options: NavigateOptions) =>
  move('redirectTo', options, async () => {
    const page = await open(options)
    leave(1)
    stack.push(page)
  })

export const reLaunch = (options: NavigateOptions) =>
  move('reLaunch', options, async () => {
    const page = await open(options)
    leave(stack.length)
    stack.push(page)
  })

export const navigateBack = (options: BackOptions = {}) =>
  move('navigateBack', options, async () => {
    if (stack.length < 2) throw new Error('no page beneath')
    leave(Math.min(options.delta ?? 1, stack.length - 1), options.isGone)
    run(topPage(), 'show')
  })

/** The tab shell draws the app's tabs, so no route is a tab of the runtime. */
export const switchTab = (options: NavigateOptions) =>
  move('switchTab', options, async () => {
    throw new Error(`${pathOf(options.url)} is not a tab`)
  })

/** One move at a time, in the order of the calls, since a page's code may still have to load. */
function move(call: Call, options: NavigateOptions | BackOptions, step: () => Promise<void>) {
  if ('url' in options)
    interceptors.filter(({ calls }) => calls.includes(call)).forEach(({ see }) => see(options))
  lastMove = lastMove.then(async () => {
    let failure: Failure | undefined
    try {
      await step()
      systemLayer.pictures = undefined
      followStack(stack.length)
    } catch (error) {
      failure = { errMsg: `${call}:fail ${(error as Error).message}` }
      run(topPage(), 'stay')
    }
    try {
      if (failure) options.fail?.(failure)
      else options.success?.()
      options.complete?.()
    } catch (error) {
      reportFault(error)
    }
  })
}

const pathOf = (url: string) => url.split('?', 1)[0]

/** Fetches the code of a page that opens in a moment; what fails now is fetched again then. */
export const fetchPage = (url: string) => void loadPage(pathOf(url)).catch(() => {})

async function open({ url, answer }: NavigateOptions): Promise<Page> {
  const path = pathOf(url)
  const route = routes.get(path)
  if (!route) throw new Error(`no page at ${path}`)
  const page = await arrival(loadPage(path), !stack.length)
  if (!page) throw new Error(`no page at ${path}`)
  return {
    id: ++lastId,
    route: path.slice(1),
    query: url.slice(path.length + 1),
    window: { ...globalWindowStyle, ...route.window },
    component: markRaw(page.default),
    overlays: document.createElement('div'),
    hooks: {},
    answer,
  }
}

function leave(count: number, isGone = false) {
  for (const page of stack.splice(stack.length - count).reverse()) {
    run(page, 'unload')
    page.answer?.take(undefined)
    if (isGone) continue
    leaving.push(page)
    setTimeout(() => leaving.splice(leaving.indexOf(page), 1), leavingTime)
  }
}

/**
 * Answers the page that opened the picker; pages that the picker itself opened may answer for it. After a delay, in
 * milliseconds, the answer arrives even though the picker has gone.
 */
export function answerPicker<Path extends RoutePath = RoutePath>(
  event: string,
  value: AnswerFrom<Path>,
  delay = 0,
) {
  const picker = stack.findLast(({ answer }) => answer?.event === event)
  if (!picker?.answer) return
  const { take } = picker.answer
  picker.answer = undefined
  if (delay) setTimeout(take, delay, value)
  else take(value)
}

/** The arrow of the title bar. */
export function pressBarBack(options?: BackOptions) {
  if (!run(topPage(), 'barBack')) navigateBack(options)
}

/** The phone's own back. Returns whether it leaves a page, or the app from its lowest one. */
function pressBack(isGone: boolean): boolean {
  if (pressSystemBack()) return false
  const page = topPage()
  // An iPhone has no back key: there the browser's back is the swipe, which some pages refuse.
  if (platformName === 'ios' && page?.window.popGesture === 'none') return false
  if (run(page, 'backPress')) return false
  if (stack.length > 1) navigateBack({ isGone })
  // The second press of a double one has closed a page, and does not leave the app as well.
  else if (leaving.length) return false
  else if (platformName === 'android') showSystemToast('再按一次退出应用')
  else history.back()
  return true
}

/** On a laptop Esc does what the phone's back does, but it leaves no page. */
document.addEventListener('keydown', ({ key, isComposing }) => {
  if (key === 'Escape' && !isComposing && !pressSystemBack()) run(topPage(), 'dismiss')
})

document.addEventListener('visibilitychange', () => run(topPage(), document.hidden ? 'hide' : 'show'))
