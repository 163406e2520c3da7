let waiting: { timer: ReturnType<typeof setTimeout>; lasting: boolean; overtaken: () => void } | undefined

/**
 * The app's one pending action: whoever calls next cancels what still waits, so that navigation and searches
 * overtake each other. A lasting action gives way only to another lasting one. What never runs hears of it.
 */
export function debounce(action: () => void, wait: number, lasting = false, overtaken = () => {}) {
  if (waiting?.lasting && !lasting) return overtaken()
  const former = waiting
  clearTimeout(former?.timer)
  const timer = setTimeout(() => {
    waiting = undefined
    action()
  }, wait)
  waiting = { timer, lasting, overtaken }
  former?.overtaken()
}

/** Whether an action waits. */
export const isDebouncing = () => waiting !== undefined

/** A slot of its own, for what no other call may cancel. */
export function ownDebounce() {
  let timer: ReturnType<typeof setTimeout> | undefined
  return (action: () => void, wait: number) => {
    clearTimeout(timer)
    timer = setTimeout(action, wait)
  }
}
