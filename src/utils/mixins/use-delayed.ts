import { usePage } from '@/platform/pages'

/** Runs a step later ("go back after a second"), unless the user has left the page by then. */
export function useDelayed() {
  const { isTop } = usePage()
  return (step: () => void, milliseconds: number) => void setTimeout(() => isTop() && step(), milliseconds)
}
