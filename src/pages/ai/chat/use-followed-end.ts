import { onMounted, onScopeDispose, type Ref } from 'vue'

/** Keeps the end of a growing text in sight, until its reader scrolls away from it. */
export function useFollowedEnd(
  scroller: Readonly<Ref<HTMLElement | null>>,
  content: Readonly<Ref<HTMLElement | null>>,
) {
  let following = true
  let touched = false
  let last = 0

  function keep() {
    if (following && !touched && scroller.value) scroller.value.scrollTop = scroller.value.scrollHeight
  }

  function follow() {
    following = true
    release()
  }

  function release() {
    touched = false
    keep()
  }

  /** Nothing moves under a finger. What it rests on may be replaced, and then only that hears it go. */
  function touch({ target }: TouchEvent) {
    touched = true
    for (const end of ['touchend', 'touchcancel']) target!.addEventListener(end, release, { passive: true })
  }

  /** Growth moves the end away, but only the reader moves up. The last event can outlive the page. */
  function scroll() {
    if (!scroller.value) return
    const { scrollTop, scrollHeight, clientHeight } = scroller.value
    if (scrollHeight - clientHeight - scrollTop <= 1) following = true
    else if (scrollTop < last) following = false
    last = scrollTop
  }

  const watcher = new ResizeObserver(keep)
  onMounted(() => {
    watcher.observe(scroller.value!)
    watcher.observe(content.value!)
  })
  onScopeDispose(() => watcher.disconnect())

  return { follow, scroll, touch }
}
