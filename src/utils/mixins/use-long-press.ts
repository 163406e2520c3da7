import { onScopeDispose } from 'vue'
import { swallowClick } from '@/platform/swallow-click'

const holdTime = 350
/** Px that a resting finger may tremble. */
const tremble = 10

/** Handlers for an element that answers a long press, which also tells how far down the window the finger is. */
export function useLongPress(press: (element: HTMLElement, finger: number) => void) {
  let timer: ReturnType<typeof setTimeout> | undefined
  let start = { x: 0, y: 0 }
  const stop = () => clearTimeout(timer)
  onScopeDispose(stop)

  return {
    pointerdown({ isPrimary, button, currentTarget, x, y }: PointerEvent) {
      stop()
      if (!isPrimary || button) return
      start = { x, y }
      timer = setTimeout(() => {
        // It would tap what the press has opened.
        swallowClick()
        press(currentTarget as HTMLElement, y)
      }, holdTime)
    },
    pointermove({ x, y }: PointerEvent) {
      if (Math.hypot(x - start.x, y - start.y) > tremble) stop()
    },
    pointerup: stop,
    pointercancel: stop,
    contextmenu: (event: Event) => event.preventDefault(),
    // Browsers lend a touch to the nearest element that hears clicks.
    click() {},
  }
}
