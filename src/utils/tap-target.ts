import { getCurrentInstance } from 'vue'

function pressKey(event: KeyboardEvent) {
  const box = event.currentTarget as HTMLElement
  if (event.target !== box || !['Enter', ' '].includes(event.key)) return
  event.preventDefault()
  box.click()
}

const button = { role: 'button', tabindex: 0, onKeydown: pressKey }

/**
 * What makes a box a button for keyboards and screen readers; only a box whose `click` the caller hears is one.
 * For boxes that can't be a real button, since they may hold other controls.
 */
export function useTapTarget(always = false) {
  return always || getCurrentInstance()!.vnode.props?.onClick ? button : undefined
}
