import { swallowClick } from './swallow-click'

/** Px from which a press is a drag, and from which it turns to what comes next. */
const begins = 8
const turns = 40

const scrollsSideways = (element: Element) =>
  element.scrollWidth > element.clientWidth + 1 && /auto|scroll/.test(getComputedStyle(element).overflowX)

/** A mouse drags what a finger swipes: whatever scrolls sideways. */
document.addEventListener('pointerdown', ({ pointerType, button, target, x, y }) => {
  if (pointerType !== 'mouse' || button || !(target instanceof Element)) return
  if (target.closest('input, textarea, [contenteditable]')) return
  let scroller: Element | null = target
  while (scroller && !scrollsSideways(scroller)) scroller = scroller.parentElement
  if (scroller) hold(scroller as HTMLElement, x, y)
})

function hold(scroller: HTMLElement, x: number, y: number) {
  const { scrollLeft: left, scrollTop: top, clientWidth, scrollWidth } = scroller
  // The drag before may still be coming to rest.
  const snaps =
    scroller.style.scrollSnapType === 'none' || getComputedStyle(scroller).scrollSnapType !== 'none'
  const released = new AbortController()
  const { signal } = released
  /** Nothing until the press is a drag, which can come back to its start. */
  let moved: number | undefined

  const follow = (event: PointerEvent) => {
    if (moved === undefined && Math.abs(event.x - x) < begins) return
    moved = x - event.x
    // Else the content would spring back at each step.
    scroller.style.scrollSnapType = 'none'
    scroller.scrollTo({ left: left + moved, top: top + y - event.y, behavior: 'instant' })
  }

  function release() {
    released.abort()
    if (moved === undefined) return
    swallowClick()
    if (snaps) settle(moved)
    else scroller.style.scrollSnapType = ''
  }

  function settle(moved: number) {
    const place = scroller.scrollLeft / clientWidth
    const turn = Math.abs(moved) < turns ? Math.round : moved > 0 ? Math.ceil : Math.floor
    const next = Math.min(turn(place) * clientWidth, scrollWidth - clientWidth)
    const rest = () => (scroller.style.scrollSnapType = '')
    if (Math.abs(next - scroller.scrollLeft) < 1) return rest()
    scroller.addEventListener('scrollend', rest, { once: true })
    scroller.scrollTo({ left: next, behavior: 'smooth' })
  }

  addEventListener('pointermove', follow, { signal })
  addEventListener('pointerup', release, { signal })
  addEventListener('pointercancel', release, { signal })
  // A picture or a link would be dragged away instead.
  addEventListener('dragstart', (event) => event.preventDefault(), { signal })
}
