import type { debounceNavigator } from './utils/navigator'

type Navigator = typeof debounceNavigator

declare global {
  var $navigateTo: Navigator['$navigateTo']
  var $redirectTo: Navigator['$redirectTo']
  var $reLaunch: Navigator['$reLaunch']
  var $switchTab: Navigator['$switchTab']
  var $navigateBack: Navigator['$navigateBack']
}
