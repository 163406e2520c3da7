import { computed, inject, watch } from 'vue'
import { keyboardHeight, pageKey, showFocusedField } from '@/platform/pages'

/** What a popup leaves free for the keyboard, in px. Pages that shrink for it take their popups with them. */
export function useKeyboardSpace(shown: () => boolean) {
  const shrinks = inject(pageKey, undefined)?.window.softinputMode === 'adjustResize'
  const space = computed(() => (shown() && !shrinks ? keyboardHeight.value : 0))
  watch(space, showFocusedField, { flush: 'post' })
  return space
}
