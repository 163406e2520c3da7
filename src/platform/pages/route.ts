export interface WindowStyle {
  navigationStyle?: 'custom' | 'default'
  navigationBarTextStyle?: 'black' | 'white'
  /** Nobody reads it: the title that is shown stands in the page's `f-nav-bar`. */
  navigationBarTitleText?: string
  enablePullDownRefresh?: boolean
  softinputMode?: 'adjustResize' | 'adjustPan'
  softinputNavBar?: 'none'
  backgroundColor?: 'transparent'
  background?: 'transparent'
  animationType?: 'fade-in' | 'none' | 'slide-in-bottom'
  popGesture?: 'none'
  disableScroll?: boolean
}

export interface Route {
  path: string
  meta: { isQuit?: true }
  window: WindowStyle
}

export const globalWindowStyle: WindowStyle = {
  navigationStyle: 'custom',
  navigationBarTextStyle: 'black',
}
