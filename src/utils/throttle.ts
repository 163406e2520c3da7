/** Runs the first call of each time window at once and drops the others. */
export function throttle<Arguments extends unknown[]>(run: (...args: Arguments) => void, window: number) {
  let last = -Infinity
  return (...args: Arguments) => {
    const now = Date.now()
    if (now - last < window) return
    last = now
    run(...args)
  }
}
