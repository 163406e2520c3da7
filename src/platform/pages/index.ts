export { default as PageOverlay } from './page-overlay.vue'
export { default as PageStack } from './page-stack.vue'
export { tellCodeFailure } from './arrival'
export { focusIsFree, returnFocus } from './focus'
export * from './hooks'
export { pageUrl, type ParamsOf, type PickerAnswers } from './params'
export { hideKeyboard, isWriting, keyboardHeight, showFocusedField } from './keyboard'
export { scrollToTop } from './scroll'
export {
  addNavigationInterceptor,
  answerPicker,
  fetchPage,
  navigateBack,
  navigateTo,
  pressBarBack,
  reLaunch,
  redirectTo,
  startPages,
  switchTab,
  topPage,
  type BackOptions,
  type NavigateOptions,
} from './stack'
