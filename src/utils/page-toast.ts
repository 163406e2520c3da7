export interface PageToastOptions {
  content?: string
  /** A glyph name. */
  icon?: string
  /** Seconds; 0 keeps the toast until it is closed. */
  duration?: number
  canClose?: boolean
  rotating?: boolean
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

/** The busy state: it turns until it is closed, and no tap takes it away. */
export const busyToast = (content: string): PageToastOptions => ({
  content,
  icon: 'icon-loader-4-line',
  rotating: true,
  duration: 0,
  canClose: false,
})
