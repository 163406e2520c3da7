import { nextTick, shallowRef } from 'vue'
import { motionTrail } from '../motion-trail'

/** What the finger may move, in px, before a tap becomes a drag. */
const slop = 6
/** Px per millisecond. */
const flick = 0.5

/** Lets a sheet follow the finger that pulls it down by its grip; far or fast enough, it is dismissed. */
export function useDragDown(shown: () => boolean, allowed: () => boolean, dismiss: () => void) {
  const offset = shallowRef(0)
  const dragging = shallowRef(false)
  let start: number | undefined
  const trail = motionTrail()

  function pointerdown({ target, clientY, timeStamp }: PointerEvent) {
    if (!allowed() || !(target as Element).closest('.sheet-grip')) return
    start = clientY
    trail.clear()
    trail.add(clientY, timeStamp)
  }

  function pointermove({ currentTarget, pointerId, clientY, timeStamp }: PointerEvent) {
    if (start === undefined) return
    const distance = clientY - start - slop
    if (!dragging.value) {
      if (distance < 0) return
      dragging.value = true
      ;(currentTarget as Element).setPointerCapture(pointerId)
    }
    trail.add(clientY, timeStamp)
    offset.value = Math.max(0, distance)
  }

  /** Else Chromium takes the pull for a scroll, and swallows the tap that follows a flick. */
  function touchmove(event: TouchEvent) {
    if (start !== undefined && event.cancelable) event.preventDefault()
  }

  async function pointerup({ currentTarget, type, timeStamp }: PointerEvent) {
    start = undefined
    if (!dragging.value) return
    dragging.value = false
    const far = offset.value > (currentTarget as HTMLElement).offsetHeight / 3
    if (type === 'pointerup' && (far || trail.speed(timeStamp) > flick)) {
      dismiss()
      await nextTick()
    }
    if (shown()) offset.value = 0
  }

  return {
    offset,
    dragging,
    handlers: { pointerdown, pointermove, touchmove, pointerup, pointercancel: pointerup },
  }
}
