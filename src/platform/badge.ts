/** The app icon's number where the app is installed, the window's title elsewhere. */
export function setAppBadge(count: number) {
  document.title = document.title.replace(/^(\(\d+\) )?/, count ? `(${count}) ` : '')
  const done = count ? navigator.setAppBadge?.(count) : navigator.clearAppBadge?.()
  done?.catch(() => {})
}
