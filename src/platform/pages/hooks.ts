import { inject, onActivated, onDeactivated, onScopeDispose, type InjectionKey } from 'vue'
import type { RoutePath } from '@/routes'
import { readParams, type ParamsOf } from './params'
import { scrollerOf } from './scroll'
import { stack, topPage, type Page, type PageHook } from './stack'
import { setBarText } from './status-bar'

export const pageKey: InjectionKey<Page> = Symbol('page')

function currentPage(): Page {
  const page = inject(pageKey)
  if (!page) throw new Error('Only a page and its components have page hooks')
  return page
}

/** A hook of a page or of any component on it. A page's setup is its load. */
const hook = (name: PageHook) => (run: () => unknown) => {
  const hooks = (currentPage().hooks[name] ??= new Set())
  hooks.add(run)
  onScopeDispose(() => hooks.delete(run))
  // A tab that is kept hears nothing while another one stands in its place.
  onDeactivated(() => hooks.delete(run))
  onActivated(() => hooks.add(run))
}

export const onShow = hook('show')
export const onReady = hook('ready')
export const onHide = hook('hide')
/** Runs when the page could not be left, for example because the code of the next one is out of reach. */
export const onStay = hook('stay')
export const onUnload = hook('unload')
export const onPullDownRefresh = hook('pullDownRefresh')
/** Runs only for the phone's own back; return true to stay on the page. */
export const onBackPress = hook('backPress')
/**
 * Closes what is open on the page, or goes up a step in it, for the phone's back and for the Esc key; return true when
 * there was something.
 */
export function onDismiss(run: () => unknown) {
  onBackPress(run)
  hook('dismiss')(run)
}
/** Runs only for the arrow of the title bar; return true to stay on the page. */
export const onBarBack = hook('barBack')

/** Takes the route of the page; a part that several pages share takes all of theirs. */
export function usePage<Path extends RoutePath>() {
  const page = currentPage()
  return {
    route: page.route,
    params: readParams(page.query) as ParamsOf<Path>,
    /** Where the page's popups are drawn. */
    overlays: page.overlays,
    isTop: () => topPage() === page,
    /** Whether no page of the same kind lies above. */
    isUppermost: () => stack.findLast(({ route }) => route === page.route) === page,
    stopPullDownRefresh: () => page.stopPullDownRefresh?.(),
    /** Scrolls the page so that its content's offset, in px, comes to the top. */
    scrollTo: (top: number, behavior: ScrollBehavior = 'smooth') =>
      scrollerOf(page)?.scrollTo({ top, behavior }),
    scrollTop: () => scrollerOf(page)?.scrollTop ?? 0,
    /** For a page whose top changes its colour; it holds whenever the page is on top. */
    setBarText: (text: 'black' | 'white') => setBarText(page, text),
  }
}

/** The open pages, the lowest first, with what each page exposes to those above it. */
export function getCurrentPages() {
  return stack.map(({ route, exposed = {} }) => ({ route, exposed }))
}
