const pause = 300

/** Tells the first tap of a burst, which counts once. */
export function bursts() {
  let last = -pause
  return ({ timeStamp }: Event) => {
    const isFirst = timeStamp - last >= pause
    last = timeStamp
    return isFirst
  }
}
