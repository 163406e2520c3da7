export interface PageToastOptions {
  content?: string
  /** A glyph name. */
  icon?: GlyphName
  /** Seconds; 0 keeps the toast until it is closed. */
  duration?: number
  canClose?: boolean
  rotating?: boolean
  /** Stands near the page's end, and taps reach the page beneath. */
  low?: boolean
  theme?: 'small' | 'large'
  svgLoading?: boolean
  /** Darkness of the layer behind the box, 0 to 1. */
  opacity?: number
  haveSafeArea?: boolean
  paddingBottom?: string
  /** Runs after the toast closed by its time or by a tap. */
  onClose?: () => void
}

/** What the page's `kx-toast` offers by reference. */
export interface PageToast {
  open(options: PageToastOptions): void
  showToast(options: PageToastOptions): void
  close(): void
  closeToast(then?: () => void): void
}

/** What shared steps report through; the page's `kx-new-toast` offers it too. */
export type StepToast = Pick<PageToast, 'open' | 'close'>

export const errorToast = (content: string): PageToastOptions => ({
  content,
  icon: 'icon-close-circle-line',
})

export const successToast = (content: string): PageToastOptions => ({
  content,
  icon: 'icon-ri-checkbox-circle-line',
  duration: 1,
})

/** For a permission that the user has refused to the app. */
export const permissionToast = (permission: string): PageToastOptions => ({
  content: `您未开启${permission}权限，请前往系统设置中开启相关权限`,
})

/** While something is read: it turns until it is closed, and a tap takes it away. */
export const waitingToast = (content: string): PageToastOptions => ({
  content,
  icon: 'icon-loader-4-line',
  rotating: true,
  duration: 0,
})

/** While something is sent: no tap takes it away. */
export const busyToast = (content: string): PageToastOptions => ({
  ...waitingToast(content),
  canClose: false,
})
