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

/** Marks the page while it is scrolled. */
export function watchScroll(page: Page, scroller: HTMLElement) {
  scrollers.set(page, scroller)
  const mark = () => scroller.toggleAttribute('data-scrolled', scroller.scrollTop > 0)
  scroller.addEventListener('scroll', mark, { passive: true })
}
