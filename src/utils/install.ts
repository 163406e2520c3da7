/*
 * Gathers the shared helpers and hands them to Vue's global properties, with the navigation
 * functions also placed on `globalThis`. The type declaration below describes the same set to
 * templates.
 */
import dayjs from 'dayjs'
import 'dayjs/locale/zh-cn'
import relativeTime from 'dayjs/plugin/relativeTime'
import type { App } from 'vue'
import { $api } from '@/api'
import { $globalPermissionCheck } from '@/platform/permissions'
import { globalFilters } from './filters'
import { formValidator } from './form-validator'
import { debounceNavigator } from './navigator'
import { $clone, $isEmpty, $mapperObj } from './plain'
import { $TabBar } from './tab-bar'

/**
 * `$dayjs` is the very function that `installHelpers` extends and localizes, so templates get the
 * relative time plugin and Chinese texts as well.
 */
const helpers = {
  $api,
  $clone,
  $dayjs: dayjs,
  $filters: globalFilters,
  $formValidator: formValidator,
  $globalPermissionCheck,
  $isEmpty,
  $mapperObj,
  $TabBar,
  ...debounceNavigator,
}

/**
 * Types only: a helper added to `helpers` also needs a line here before templates can use it with
 * type checking, and a line here alone provides nothing at runtime.
 */
declare module 'vue' {
  interface ComponentCustomProperties {
    $api: typeof $api
    $clone: typeof $clone
    $dayjs: typeof dayjs
    $filters: typeof globalFilters
    $formValidator: typeof formValidator
    $globalPermissionCheck: typeof $globalPermissionCheck
    $isEmpty: typeof $isEmpty
    $mapperObj: typeof $mapperObj
    $TabBar: typeof $TabBar
    $navigateTo: typeof debounceNavigator.$navigateTo
    $redirectTo: typeof debounceNavigator.$redirectTo
    $reLaunch: typeof debounceNavigator.$reLaunch
    $switchTab: typeof debounceNavigator.$switchTab
    $navigateBack: typeof debounceNavigator.$navigateBack
  }
}

/** Makes the shared helpers available in every template, and navigation from everywhere. */
export function installHelpers(app: App) {
  dayjs.extend(relativeTime)
  dayjs.locale('zh-cn')
  Object.assign(app.config.globalProperties, helpers)
  Object.assign(globalThis, debounceNavigator)
}
