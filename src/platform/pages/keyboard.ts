import { shallowRef } from 'vue'
import { platformName } from '../device'

/** What the soft keyboard covers, in px; browsers report it only as the part of the window that is left. */
export const keyboardHeight = shallowRef(0)

const smallestKeyboard = 120

window.visualViewport?.addEventListener('resize', () => {
  const covered = innerHeight - visualViewport!.height * visualViewport!.scale
  keyboardHeight.value = covered > smallestKeyboard ? covered : 0
})

// An iPhone would magnify the page around a field with small type; its user can still zoom by hand.
const viewport = document.querySelector<HTMLMetaElement>('meta[name="viewport"]')
if (viewport && platformName === 'ios') viewport.content += ', maximum-scale=1'

/** Leaves the focus to all else, such as a page whose title is being read out. */
export function hideKeyboard() {
  document.querySelector<HTMLElement>(':focus:read-write')?.blur()
}

/**
 * For what has just made room for the keyboard: the field stands above it now, so that the browser need not hold the
 * whole window up to show it.
 */
export function showFocusedField() {
  window.scrollTo(0, 0)
  document.activeElement?.closest('input, textarea, [contenteditable]')?.scrollIntoView({ block: 'nearest' })
}

/** Milliseconds after a letter in which the next one is on its way. */
const writingPause = 3000
let lastLetter = 0
addEventListener('input', () => (lastLetter = Date.now()), true)

export const isWriting = () => Date.now() - lastLetter < writingPause
