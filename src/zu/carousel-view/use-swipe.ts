import { motionTrail } from '../motion-trail'

/** What the finger may move, in px, in a tap. */
const slop = 6

interface Swipe {
  start: () => void
  /** Px from where the finger came down. */
  move: (distance: number) => void
  /** Px per millisecond, 0 when the finger rested before it left. */
  end: (speed: number) => void
}

/** Follows a finger or the mouse along one axis; a motion across it is left to others. */
export function useSwipe(axis: 'x' | 'y', { start, move, end }: Swipe) {
  let pointer: number | undefined
  let taken = false
  let from = { x: 0, y: 0 }
  const trail = motionTrail()

  function pointerdown({ pointerId, clientX: x, clientY: y }: PointerEvent) {
    if (pointer !== undefined) return
    pointer = pointerId
    taken = false
    from = { x, y }
    trail.clear()
  }

  function pointermove({ currentTarget, pointerId, clientX, clientY, timeStamp }: PointerEvent) {
    if (pointerId !== pointer) return
    const distances = { x: clientX - from.x, y: clientY - from.y }
    if (!taken) {
      const [sideways, upright] = [Math.abs(distances.x), Math.abs(distances.y)]
      if (Math.max(sideways, upright) < slop) return
      if (sideways > upright !== (axis === 'x')) return void (pointer = undefined)
      taken = true
      ;(currentTarget as Element).setPointerCapture(pointerId)
      start()
    }
    const distance = distances[axis]
    trail.add(distance, timeStamp)
    move(distance)
  }

  function pointerup({ pointerId, timeStamp }: PointerEvent) {
    if (pointerId !== pointer) return
    pointer = undefined
    if (taken) end(trail.speed(timeStamp))
  }

  /** Chromium takes a flick that scrolled nothing for a fling, and ignores the tap after it. */
  const touchmove = (event: TouchEvent) => taken && event.preventDefault()

  return { pointerdown, pointermove, pointerup, pointercancel: pointerup, touchmove }
}
