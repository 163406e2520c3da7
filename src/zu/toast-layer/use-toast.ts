import { onScopeDispose, shallowRef } from 'vue'
import { onUnload } from '@/platform/pages'

/** Whether a toast shows. Each showing replaces the one before it, together with its pending end. */
export function useToast() {
  const shown = shallowRef(false)
  let timer: ReturnType<typeof setTimeout>

  const stop = () => clearTimeout(timer)
  onUnload(stop)
  onScopeDispose(stop)

  function hide() {
    stop()
    shown.value = false
  }

  /** Without a time the toast stays until it is hidden. */
  function show(milliseconds?: number, ended?: () => void) {
    stop()
    shown.value = true
    if (milliseconds !== undefined) {
      timer = setTimeout(() => {
        hide()
        ended?.()
      }, milliseconds)
    }
  }

  return { shown, show, hide }
}
