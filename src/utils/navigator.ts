import {
  fetchPage,
  getCurrentPages,
  navigateBack,
  navigateTo,
  reLaunch,
  redirectTo,
  switchTab,
  topPage,
  type BackOptions,
  type NavigateOptions,
} from '@/platform/pages'
import type { RouteUrl } from '@/routes'
import { debounce } from './debounce'

interface KnownPage extends NavigateOptions {
  url: RouteUrl
}

const wait = 200

const debounced =
  (open: (options: NavigateOptions) => void, lasting = false) =>
  (options: KnownPage) => {
    fetchPage(options.url)
    debounce(
      () => open({ ...options }),
      wait,
      lasting,
      () => {
        options.fail?.({ errMsg: 'fail overtaken' })
        options.complete?.()
      },
    )
  }

export const $navigateTo = debounced(navigateTo)
export const $redirectTo = debounced(redirectTo)
export const $reLaunch = debounced(reLaunch, true)
export const $switchTab = debounced(switchTab)

/** Leaves nothing more when the user has already gone back. */
export function $navigateBack(options?: BackOptions) {
  const page = topPage()
  debounce(() => {
    if (topPage() === page) navigateBack({ ...options })
  }, wait)
}

/** Goes back to the first open page of the first of these routes that is open, or by one page when none is. */
export function goBackTo(...routes: (string | undefined)[]) {
  const pages = getCurrentPages()
  const index = routes
    .map((route) => pages.findIndex((page) => page.route === route))
    .find((place) => place >= 0)
  $navigateBack({ delta: index === undefined ? 1 : pages.length - 1 - index })
}

/** Navigation that a double tap starts once. */
export const debounceNavigator = { $navigateTo, $redirectTo, $reLaunch, $switchTab, $navigateBack }
