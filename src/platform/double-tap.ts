const longestPause = 300
const furthest = 40

/** Tells the second of two quick taps at one place; not every phone's browser has an event for it. */
export function doubleTaps() {
  let first: MouseEvent | undefined
  return (tap: MouseEvent) => {
    const isSecond =
      first !== undefined &&
      tap.timeStamp - first.timeStamp < longestPause &&
      Math.hypot(tap.clientX - first.clientX, tap.clientY - first.clientY) < furthest
    first = isSecond ? undefined : tap
    return isSecond
  }
}
