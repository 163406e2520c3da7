import { onScopeDispose, shallowRef, watch, type ShallowRef } from 'vue'
import { hideKeyboard, keyboardHeight, onDismiss } from '@/platform/pages'

export type Panel = 'emoji' | 'action'

/** In px, as last seen on this phone. */
const keyboardSize = shallowRef(0)
/** A keyboard that has not come by then is a real one. */
const keyboardDelay = 400

/**
 * The panel below the field. It takes exactly the keyboard's place, so that nothing moves when one follows the other,
 * and slides only when it comes or goes by itself.
 */
export function usePanel(composer: Readonly<ShallowRef<HTMLElement | null>>) {
  const panel = shallowRef<Panel>()
  const slides = shallowRef(true)
  const writing = shallowRef(false)
  let timer: ReturnType<typeof setTimeout> | undefined
  onScopeDispose(() => clearTimeout(timer))

  function show(wanted?: Panel) {
    clearTimeout(timer)
    slides.value = !keyboardHeight.value
    panel.value = wanted
    if (wanted) hideKeyboard()
  }

  watch([keyboardHeight, writing], ([height, isWriting]) => {
    if (!isWriting) return
    if (height) keyboardSize.value = height
    if (height) show()
    else timer = setTimeout(show, keyboardDelay)
  })

  watch(panel, (isOpen, _, onCleanup) => {
    const chat = composer.value?.parentElement
    if (!isOpen || !chat) return
    const tap = (event: Event) => event.composedPath().includes(composer.value!) || show()
    chat.addEventListener('click', tap)
    onCleanup(() => chat.removeEventListener('click', tap))
  })
  onDismiss(() => {
    const wasOpen = Boolean(panel.value)
    show()
    return wasOpen
  })

  return { panel, slides, writing, keyboardSize, show }
}
