import { shallowReactive } from 'vue'
import type { WindowStyle } from './route'
import type { Page } from './stack'

/** Browsers choose the status bar's text colour by the theme colour behind it. */
const behind = { black: '#ffffff', white: '#417ff9' }

type BarText = keyof typeof behind

export function setNavigationBarColor(text: BarText) {
  document.querySelector('meta[name="theme-color"]')?.setAttribute('content', behind[text])
}

/** Of pages that change it while they scroll. */
const changed = shallowReactive(new WeakMap<Page, BarText>())

export const setBarText = (page: Page, text: BarText) => void changed.set(page, text)

export const barTextOf = (page?: Page): NonNullable<WindowStyle['navigationBarTextStyle']> =>
  (page && changed.get(page)) ?? page?.window.navigationBarTextStyle ?? 'black'
