let choosing = false

/**
 * Brings a faulty field into sight and lets a screen reader say what is wrong with it. Of all fields that a page
 * finds faulty at once, in one form or in several, only the first is pointed out.
 */
export async function pointOut(field: HTMLElement, text: string) {
  if (choosing) return
  choosing = true
  await new Promise(requestAnimationFrame)
  choosing = false

  const marks = { role: 'group', tabindex: '-1', 'aria-label': text }
  for (const [name, value] of Object.entries(marks)) field.setAttribute(name, value)
  field.addEventListener('blur', () => Object.keys(marks).forEach((name) => field.removeAttribute(name)), {
    once: true,
  })
  field.scrollIntoView({ block: 'nearest', behavior: 'smooth' })
  field.focus({ preventScroll: true })
}
