import { nextTick, shallowRef } from 'vue'

/** What the finger may move, in px, before a tap becomes a drag. */
const slop = 6
/** Px per millisecond. */
const flick = 0.5

/** Lets a sheet follow the finger that pulls it down by its grip; far or fast enough, it is dismissed. */
export function useDragDown(shown: () => boolean, allowed: () => boolean, dismiss: () => void) {
  const offset = shallowRef(0)
  const dragging = shallowRef(false)
  let start: number | undefined
  let last = { y: 0, time: 0 }
  let speed = 0

  function pointerdown({ target, clientY, timeStamp }: PointerEvent) {
    if (!allowed() || !(target as Element).closest('.sheet-grip')) return
    start = clientY
    last = { y: clientY, time: timeStamp }
  }

  function pointermove({ currentTarget, pointerId, clientY, timeStamp }: PointerEvent) {
    if (start === undefined) return
    const distance = clientY - start - slop
    if (!dragging.value) {
      if (distance < 0) return
      dragging.value = true
      ;(currentTarget as Element).setPointerCapture(pointerId)
    }
    speed = (clientY - last.y) / Math.max(1, timeStamp - last.time)
    last = { y: clientY, time: timeStamp }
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
    const rested = timeStamp - last.time > 100
    const far = offset.value > (currentTarget as HTMLElement).offsetHeight / 3
    if (type === 'pointerup' && (far || (speed > flick && !rested))) {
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
