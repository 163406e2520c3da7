let quietUntil = 0

/** For a moment the app leaves by itself, and a touched form puts no question. */
export const leaveUnasked = () => void (quietUntil = Date.now() + 1000)

/** Asks before the browser leaves or reloads the app, unless the app began it. */
export const askToLeave = (event: Event) => Date.now() > quietUntil && event.preventDefault()

export function reload() {
  leaveUnasked()
  location.reload()
}
