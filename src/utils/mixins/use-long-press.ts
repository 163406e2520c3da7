import { onScopeDispose } from 'vue'

const holdTime = 350
/** Px that a resting finger may tremble. */
const tremble = 10

/** The click that follows a long press would tap what the press has opened. */
function swallowClick() {
  const swallow = (event: Event) => {
    event.preventDefault()
    event.stopImmediatePropagation()
  }
  const options = { capture: true, once: true }
  addEventListener('click', swallow, options)
  addEventListener('pointerdown', () => removeEventListener('click', swallow, options), options)
}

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
  }
}
