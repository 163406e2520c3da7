/** So many frames in a row the place has to hold. */
const calm = 3
const longest = 60

/**
 * Brings an element to the top. What comes into sight on the way is drawn only then and takes another height than was
 * guessed, so the jump is repeated until the element stays.
 */
export function jumpTo(target: Element) {
  const jump = () => {
    target.scrollIntoView({ block: 'start', behavior: 'instant' })
    return target.getBoundingClientRect().top
  }
  let top = jump()
  let held = 0
  let frames = 0

  function follow() {
    if (!target.isConnected || held === calm || ++frames > longest) return
    const moved = Math.abs(target.getBoundingClientRect().top - top) > 1
    held = moved ? 0 : held + 1
    if (moved) top = jump()
    requestAnimationFrame(follow)
  }
  requestAnimationFrame(follow)
}
