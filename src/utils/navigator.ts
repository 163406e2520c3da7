import {
  getCurrentPages,
  navigateBack,
  navigateTo,
  reLaunch,
  redirectTo,
  switchTab,
  type BackOptions,
  type NavigateOptions,
} from '@/platform/pages'
import { debounce } from './debounce'

const wait = 200

export const $navigateTo = (options: NavigateOptions) => debounce(() => navigateTo({ ...options }), wait)
export const $redirectTo = (options: NavigateOptions) => debounce(() => redirectTo({ ...options }), wait)
export const $reLaunch = (options: NavigateOptions) => debounce(() => reLaunch({ ...options }), wait, true)
export const $switchTab = (options: NavigateOptions) => debounce(() => switchTab({ ...options }), wait)

/** Leaves nothing more when the user has already gone back. */
export function $navigateBack(options?: BackOptions) {
  const { length } = getCurrentPages()
  debounce(() => {
    if (getCurrentPages().length >= length) navigateBack({ ...options })
  }, wait)
}

/** Goes back to the first open page of a route, or by one page when there is none. */
export function goBackTo(route?: string) {
  const pages = getCurrentPages()
  const index = pages.findIndex((page) => page.route === route)
  $navigateBack({ delta: index < 0 ? 1 : pages.length - 1 - index })
}

/** Navigation that a double tap starts once. */
export const debounceNavigator = { $navigateTo, $redirectTo, $reLaunch, $switchTab, $navigateBack }
