import type { Page } from './stack'

const scrollers = new WeakMap<Page, HTMLElement>()

export const scrollerOf = (page: Page) => scrollers.get(page)

/** Reports the page's end once for each time the content comes within the distance. */
export function watchScroll(page: Page, scroller: HTMLElement, reachBottom: () => void) {
  scrollers.set(page, scroller)
  let reachedAt = 0
  scroller.addEventListener(
    'scroll',
    () => {
      const { scrollHeight, scrollTop, clientHeight } = scroller
      const near = scrollHeight - scrollTop - clientHeight <= page.window.onReachBottomDistance!
      if (!near) reachedAt = 0
      else if (reachedAt !== scrollHeight) {
        reachedAt = scrollHeight
        reachBottom()
      }
    },
    { passive: true },
  )
}
