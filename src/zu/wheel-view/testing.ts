import { nextTick } from 'vue'

/** Turns one of the drawn wheels by some rows, as a keyboard does. */
export async function turnWheel(column: number, rows: number) {
  const wheel = document.querySelectorAll('.wheel-column')[column]
  for (let turned = 0; turned < Math.abs(rows); turned++) {
    wheel.dispatchEvent(new KeyboardEvent('keydown', { key: rows < 0 ? 'ArrowUp' : 'ArrowDown' }))
    await nextTick()
  }
}

/** What stands under the band. */
export const wheelTexts = () =>
  [...document.querySelectorAll('.wheel-column')].map((wheel) => wheel.getAttribute('aria-valuetext'))
