import { onScopeDispose, shallowRef } from 'vue'
import { onHide, onShow } from '@/platform/pages'

/** The moments until which rows wait. One tick serves them all, and reads the clock: a sleeping phone skips ticks. */
export function useCountdown() {
  const ends = new Map<number, number>()
  const now = shallowRef(Date.now())
  let timer: ReturnType<typeof setInterval> | undefined

  const read = () => void (now.value = Date.now())
  const stop = () => clearInterval(timer)
  onShow(() => {
    stop()
    read()
    timer = setInterval(read, 1000)
  })
  onHide(stop)
  onScopeDispose(stop)

  return {
    /** The seconds are those of an answer that has just come. */
    start(id: number, seconds: number) {
      read()
      ends.set(id, now.value + seconds * 1000)
    },
    secondsLeft: (id: number) => Math.max(0, Math.ceil(((ends.get(id) ?? 0) - now.value) / 1000)),
  }
}
