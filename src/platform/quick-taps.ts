/** Within this time, in milliseconds, nobody has read what has appeared under the finger. */
const tooSoon = 350
/** Px between two taps at one place. */
const tremble = 30

const controls =
  'button, a, input, textarea, select, summary, [contenteditable="true"], [role="button"], [role="tab"]'

interface Tap {
  time: number
  x: number
  y: number
  target: Element
  control: Element | null
}

let last: Tap | undefined

/** A click on a label is followed by one on its field. */
const controlOf = (target: Element) => target.closest('label')?.control ?? target.closest(controls)

function isSame(one: Tap, other: Tap) {
  if (one.control || other.control) return one.control === other.control
  return one.target.contains(other.target) || other.target.contains(one.target)
}

/**
 * The second of two quick taps is meant for what the first one hit. By then something else may have appeared there,
 * moved up or come free, and does not get it.
 */
function guard(event: MouseEvent) {
  const { detail, timeStamp: time, clientX: x, clientY: y, target } = event
  // Keys and scripts know what they click.
  if (!detail || !(target instanceof Element)) return
  const tap: Tap = { time, x, y, target, control: controlOf(target) }
  const isStray =
    last !== undefined &&
    time - last.time < tooSoon &&
    Math.hypot(x - last.x, y - last.y) < tremble &&
    !isSame(last, tap)
  if (!isStray) return void (last = tap)
  last!.time = time
  event.preventDefault()
  event.stopImmediatePropagation()
}

document.addEventListener('click', guard, true)
