/** Browsers choose the status bar's text colour by the theme colour behind it. */
const behind = { black: '#ffffff', white: '#417ff9' }

export function setNavigationBarColor(text: keyof typeof behind) {
  document.querySelector('meta[name="theme-color"]')?.setAttribute('content', behind[text])
}
