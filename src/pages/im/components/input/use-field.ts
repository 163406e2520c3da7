import { nextTick, shallowRef, type Ref } from 'vue'

export const maxLength = 500

/** The text field's focus and caret, which outlives the keyboard: panels write where it was. */
export function useField(text: Ref<string>) {
  /** Gives the field the focus when it turns on. */
  const focus = shallowRef(false)
  const caret = shallowRef(text.value.length)

  /** Also from under a popup that is closing, where nothing can have the focus yet. */
  async function enter() {
    focus.value = false
    await nextTick()
    focus.value = true
  }

  function leave({ target }: FocusEvent) {
    focus.value = false
    caret.value = (target as HTMLTextAreaElement).selectionEnd
  }

  function insert(piece: string, at = Math.min(caret.value, text.value.length)) {
    const longer = text.value.slice(0, at) + piece + text.value.slice(at)
    if (longer.length > maxLength) return
    text.value = longer
    caret.value = at + piece.length
  }

  const append = (piece: string) => insert(piece, text.value.length)
  const removeLast = () => void (text.value = [...text.value].slice(0, -1).join(''))

  return { focus, caret, enter, leave, insert, append, removeLast }
}
