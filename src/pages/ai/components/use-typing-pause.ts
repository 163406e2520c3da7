import { onUnmounted } from 'vue'

/** Milliseconds. */
const pause = 800

/** Lets a search begin by itself once the typing has paused. */
export function useTypingPause(search: () => unknown) {
  let waiting: ReturnType<typeof setTimeout>
  const cancel = () => clearTimeout(waiting)
  onUnmounted(cancel)

  function plan() {
    cancel()
    waiting = setTimeout(search, pause)
  }

  return { plan, cancel }
}
