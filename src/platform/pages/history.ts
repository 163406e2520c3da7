/**
 * Keeps the browser's history as deep as the page stack, so that its back goes back one page. The first entry lies
 * beneath the lowest page, which can thus close a popup before the app is left. Entries hold nothing but their depth.
 */
let depth = 0
let wanted = 0
let travelling = false

/** An app with a window of its own stays open at the first press; a second one within this time leaves it. */
const leavingTime = 2000

/** `pressBack` hears whether the browser has already moved the page out of sight, as an iPhone does under the finger. */
export function startHistory(pressBack: (isGone: boolean) => boolean) {
  depth = history.state?.depth ?? 0
  addEventListener('popstate', ({ state, hasUAVisualTransition }) => {
    const from = depth
    const pressed = !travelling && (state?.depth ?? 0) < from
    depth = state?.depth ?? 0
    travelling = false
    if (pressed && pressBack(hasUAVisualTransition)) return void setTimeout(step, leavingTime)
    if (depth < wanted) travel(wanted - depth)
    else step()
  })
}

export function followStack(pages: number) {
  wanted = pages
  step()
}

function step() {
  if (travelling || depth === wanted) return
  if (depth > wanted) travel(wanted - depth)
  else while (depth < wanted) history.pushState({ depth: ++depth }, '')
}

/** Steps within a hosted page lie in the history too, where going back over them tells the app nothing. */
function travel(entries: number) {
  travelling = true
  const own = window.navigation?.entries()
  const target = own?.[navigation.currentEntry!.index + entries]
  if (target) void Promise.allSettled(Object.values(navigation.traverseTo(target.key)))
  else history.go(entries)
}
