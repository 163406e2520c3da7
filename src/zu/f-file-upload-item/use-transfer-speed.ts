/*
 * Keeps the text of a transfer's speed: the watcher starts a timer at the first bytes, and measure
 * compares the count with the one before.
 */
import { onScopeDispose, shallowRef, watch, type Ref } from 'vue'

const kilobyte = 1024
const megabyte = kilobyte * kilobyte

/** The speed of one transfer, measured each second from its first bytes to its last. */
export function useTransferSpeed(moved: Readonly<Ref<number>>, total: Readonly<Ref<number>>) {
  const speed = shallowRef<string | number>(0)
  let timer: ReturnType<typeof setInterval> | undefined
  // Bytes moved before this point are no speed: starting at 9, the first measure gives 0.
  let counted = moved.value

  function measure() {
    speed.value = speedText(moved.value - counted)
    counted = moved.value
    if (counted >= total.value) clearInterval(timer)
  }

  watch(
    moved,
    (bytes) => {
      if (timer || !bytes) return
      timer = setInterval(measure, 1000)
      measure()
    },
    { immediate: true },
  )
  onScopeDispose(() => clearInterval(timer))

  return speed
}

/**
 * Limits are exclusive: exactly 1024 bytes read 1024 B/s.
 */
function speedText(bytes: number) {
  if (bytes > megabyte) return `${(bytes / megabyte).toFixed(2)} MB/s`
  if (bytes > kilobyte) return `${(bytes / kilobyte).toFixed(2)} KB/s`
  return `${bytes} B/s`
}
