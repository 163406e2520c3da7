import { onShow, usePage } from '@/platform/pages'

/**
 * Runs a step later ("go back after a second"). While another page lies on top it waits for this one's next show, and
 * it is dropped only with the page.
 */
export function useDelayed() {
  const { isTop } = usePage()
  let due: (() => void)[] = []
  onShow(() => {
    const steps = due
    due = []
    steps.forEach((step) => step())
  })
  return (step: () => void, milliseconds: number) =>
    void setTimeout(() => (isTop() ? step() : due.push(step)), milliseconds)
}
