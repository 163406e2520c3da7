import { shallowRef } from 'vue'

const start = 60
/** In px; an iPhone also reports the first one, which tells no direction yet. */
const leastMove = 6
const furthest = 90

/** A pull past the start at the page's top runs `refresh`; the indicator stays until `stop`. */
export function usePullDown(refresh: () => void) {
  const distance = shallowRef(0)
  const refreshing = shallowRef(false)
  let from: { x: number; y: number } | undefined

  function begin(event: TouchEvent) {
    const { clientX: x, clientY: y } = event.touches[0]
    // A scrolled area within the page takes the pull for itself.
    const isScrolled = event.composedPath().some((each) => each instanceof Element && each.scrollTop > 0)
    from = isScrolled || refreshing.value ? undefined : { x, y }
  }

  function pull(event: TouchEvent) {
    if (!from) return
    const { clientX, clientY } = event.touches[0]
    const down = clientY - from.y
    const aside = Math.abs(clientX - from.x)
    if (!distance.value && Math.max(Math.abs(down), aside) < leastMove) return
    if (!distance.value && (down < 0 || aside > down)) from = undefined
    else {
      if (event.cancelable) event.preventDefault()
      distance.value = Math.min(furthest, Math.max(0, down) * 0.5)
    }
  }

  function release() {
    if (!from) return
    from = undefined
    if (distance.value < start) return stop()
    refreshing.value = true
    distance.value = start
    refresh()
  }

  function stop() {
    refreshing.value = false
    distance.value = 0
  }

  return { distance, refreshing, begin, pull, release, stop }
}
