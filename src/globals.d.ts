/*
 * Types the navigation functions and glyph names that modules use without an import.
 */
import type { BackOptions, NavigateOptions } from './platform/pages'
import type { glyphs } from './zu/f-icon/glyphs'

type Navigate = (options: NavigateOptions) => void
type Glyphs = typeof glyphs

declare global {
  /** What `f-icon` can draw. */
  type GlyphName = keyof Glyphs

  // These need `var`: `let` or `const` would not become properties of `globalThis`.
  var $navigateTo: Navigate
  var $redirectTo: Navigate
  var $reLaunch: Navigate
  var $switchTab: Navigate
  var $navigateBack: (options?: BackOptions) => void
}
