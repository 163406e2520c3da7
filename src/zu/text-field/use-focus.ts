import { nextTick, shallowRef, watch, type Ref } from 'vue'
import { keyboardHeight } from '@/platform/pages'
import type { TextFieldProps } from './text-field'

const isField = (target: EventTarget | null) => (target as Element).closest('input, textarea')

/** Gives a field the focus and takes it away as its properties ask, and follows the phone's keyboard. */
export function useFocus(
  field: Readonly<Ref<HTMLInputElement | null>>,
  props: Readonly<TextFieldProps>,
  reportHeight: (height: number) => void,
) {
  const focused = shallowRef(false)
  let reported = 0

  function takeFocus() {
    const { selectionStart = -1, selectionEnd = -1 } = props
    // The browser would scroll a page that is still sliding in.
    field.value!.focus({ preventScroll: true })
    if (selectionStart >= 0 && selectionEnd >= 0) field.value!.setSelectionRange(selectionStart, selectionEnd)
  }

  watch(
    () => props.focus,
    async (focus) => {
      if (!focus) return
      // A popup comes within reach only at the end of the update that opens it.
      await nextTick()
      if (field.value) takeFocus()
    },
    { immediate: true },
  )

  watch(
    () => focused.value && props.holdKeyboard,
    (hold, _, onCleanup) => {
      if (!hold) return
      const keep = (event: MouseEvent) => isField(event.target) || event.preventDefault()
      document.addEventListener('mousedown', keep)
      onCleanup(() => document.removeEventListener('mousedown', keep))
    },
  )

  watch(keyboardHeight, (height) => {
    // A keyboard closes after its field has lost the focus.
    if (!focused.value && !reported) return
    reported = height
    reportHeight(height)
    if (!height && props.autoBlur) field.value?.blur()
  })

  return focused
}
