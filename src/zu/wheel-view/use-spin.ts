import { onScopeDispose, shallowRef } from 'vue'
import { motionTrail } from '../motion-trail'

/** Milliseconds that a wheel would go on at its first speed. */
const coast = 300
const settling = 250
/** What the finger may move, in px, in a tap. */
const slop = 6
/** How far a wheel follows the finger beyond its ends. */
const give = 0.3

interface Wheel {
  element: () => HTMLElement
  /** In px. */
  rowHeight: () => number
  lastRow: () => number
  /** Runs as soon as it is certain where the wheel will rest. */
  rest: (row: number) => void
}

const clamp = (value: number, first: number, last: number) => Math.max(first, Math.min(last, value))

/** The motion of a wheel under the finger and the mouse, in rows. */
export function useSpin(start: number, { element, rowHeight, lastRow, rest }: Wheel) {
  const place = shallowRef(start)
  let from = start
  let to = start
  let frame = 0
  let resting: ReturnType<typeof setTimeout>
  const trail = motionTrail()
  let pointer: number | undefined
  /** The row that the finger would hold at the window's top. */
  let grip = 0
  let pressed = { y: 0, still: true }

  function stop() {
    cancelAnimationFrame(frame)
    clearTimeout(resting)
  }
  onScopeDispose(stop)

  const within = (row: number) => clamp(row, 0, lastRow())

  function glide(row: number, duration = settling) {
    stop()
    from = place.value
    to = row
    const began = performance.now()
    const turn = (now: number) => {
      const left = clamp(1 - (now - began) / duration, 0, 1)
      place.value = to + (from - to) * left ** 3
      if (left) frame = requestAnimationFrame(turn)
    }
    turn(began)
  }

  function jump(row: number) {
    stop()
    place.value = from = to = row
  }

  /** The same rows stand elsewhere in the list; the motion goes on among them. */
  function shift(rows: number) {
    from += rows
    to += rows
    place.value += rows
    grip += rows
  }

  function pointerdown({ pointerId, clientY }: PointerEvent) {
    if (pointer !== undefined) return
    pointer = pointerId
    element().setPointerCapture(pointerId)
    pressed = { y: clientY, still: place.value === to }
    stop()
    grip = place.value + clientY / rowHeight()
    trail.clear()
  }

  function pointermove({ pointerId, clientY, timeStamp }: PointerEvent) {
    if (pointerId !== pointer) return
    if (Math.abs(clientY - pressed.y) > slop) pressed.still = false
    const row = grip - clientY / rowHeight()
    trail.add(row, timeStamp)
    place.value = within(row) + (row - within(row)) * give
  }

  function pointerup({ pointerId, clientY, timeStamp }: PointerEvent) {
    if (pointerId !== pointer) return
    pointer = undefined
    if (pressed.still) return tap(clientY)
    const speed = trail.speed(timeStamp)
    const row = Math.round(within(place.value + speed * coast))
    const coasts = Math.abs(speed * coast) > 0.5
    glide(row, coasts ? clamp((3 * (row - place.value)) / speed, settling, 3 * coast) : settling)
    rest(row)
  }

  function tap(y: number) {
    const { top, height } = element().getBoundingClientRect()
    const row = Math.round(within(to + (y - top - height / 2) / rowHeight()))
    glide(row)
    rest(row)
  }

  /** One notch of a mouse turns one row; a trackpad's small steps go along with the fingers. */
  function wheel({ deltaY }: WheelEvent) {
    glide(within(to + clamp(deltaY / rowHeight(), -1, 1)), 150)
    resting = setTimeout(() => {
      glide(Math.round(to))
      rest(to)
    }, 120)
  }

  return {
    place,
    glide,
    jump,
    shift,
    held: () => pointer !== undefined,
    handlers: { pointerdown, pointermove, pointerup, pointercancel: pointerup, wheel },
  }
}
