/** Waits until the user has the app in sight: a phone in a pocket reaches nobody. */
export function untilInSight(): Promise<void> {
  return new Promise((resolve) => {
    function look() {
      if (document.hidden) return
      document.removeEventListener('visibilitychange', look)
      resolve()
    }
    document.addEventListener('visibilitychange', look)
    look()
  })
}
