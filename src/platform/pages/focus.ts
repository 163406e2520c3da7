import { onMounted, watch, type ShallowRef } from 'vue'

/** Whether nothing within reach has the focus. A page's root only holds it until something wants it. */
export function focusIsFree() {
  const focused = document.activeElement
  return !focused || focused.matches('body, [data-page]') || focused.closest('[inert]') !== null
}

/** Gives the focus back, but not to a field, which would bring the keyboard back unasked. */
export function returnFocus(element: Element | null) {
  if (!(element instanceof HTMLElement) || element.matches(':read-write')) return
  element.focus({ preventScroll: true })
}

/** A new page takes the focus, which tells a screen reader of it; going back returns it to what had it. */
export function usePageFocus(frame: Readonly<ShallowRef<HTMLElement | null>>, inert: () => boolean) {
  let last: Element | null = null

  function take() {
    if (!focusIsFree()) return
    returnFocus(last)
    if (!focusIsFree()) return
    frame.value!.ariaLabel = frame.value!.querySelector('h1')?.textContent ?? null
    frame.value!.focus({ preventScroll: true })
  }

  onMounted(take)
  // Before the page is drawn as covered, which takes the focus away.
  watch(inert, (isInert) => isInert && (last = document.activeElement))
  watch(inert, (isInert) => isInert || take(), { flush: 'post' })
}
