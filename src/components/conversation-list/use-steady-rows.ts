import { shallowRef, watch, type Ref } from 'vue'

/**
 * What a list shows of its newest rows. While a finger is on the list or one of its rows is swiped open, they wait, so
 * that the tap hits what it was meant for.
 */
export function useSteadyRows<Row>(newest: () => Row[], list: Readonly<Ref<HTMLElement | null>>) {
  const rows = shallowRef(newest())
  let waiting = false
  let touched = false

  const isOpen = () =>
    [...list.value!.querySelectorAll('.kx-swipe-action-item')].some(({ scrollLeft }) => scrollLeft > 0)

  function settle() {
    if (!waiting || touched || isOpen()) return
    waiting = false
    rows.value = newest()
  }

  watch(newest, () => {
    waiting = true
    settle()
  })

  const touch = () => void (touched = true)

  /** The tap itself arrives after the finger has left. */
  const release = () =>
    void setTimeout(() => {
      touched = false
      if (list.value) settle()
    }, 100)

  return { rows, settle, touch, release }
}
