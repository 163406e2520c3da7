/** Drops the click that follows a press which meant something else. */
export function swallowClick() {
  const swallow = (event: Event) => {
    event.preventDefault()
    event.stopImmediatePropagation()
  }
  const options = { capture: true, once: true }
  addEventListener('click', swallow, options)
  addEventListener('pointerdown', () => removeEventListener('click', swallow, options), options)
}
