import { topPage, type Page } from './stack'

const scrollers = new WeakMap<Page, HTMLElement>()

export const scrollerOf = (page: Page) => scrollers.get(page)

/** Scrolls the page on top back to its top, and so a list that fills the page and scrolls in its place. */
export function scrollToTop() {
  const scroller = scrollers.get(topPage()!)!
  for (const each of [scroller, ...scroller.querySelectorAll('*')]) {
    const fillsPage = each.clientHeight > scroller.clientHeight / 2
    if (each.scrollTop && fillsPage) each.scrollTo({ top: 0, behavior: 'smooth' })
  }
}

/**
 * Marks the page while it is scrolled, and reports its end once for each time the content comes within the distance.
 */
export function watchScroll(page: Page, scroller: HTMLElement, reachBottom: () => void) {
  scrollers.set(page, scroller)
  let reachedAt = 0
  scroller.addEventListener(
    'scroll',
    () => {
      const { scrollHeight, scrollTop, clientHeight } = scroller
      scroller.toggleAttribute('data-scrolled', scrollTop > 0)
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
