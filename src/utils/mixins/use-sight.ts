import { onMounted, onUnmounted, type Ref } from 'vue'

/**
 * Tells when a mark in a list comes into sight. `look` asks again, which reports at once, so that a list too short to
 * scroll goes on growing.
 */
export function useSight(mark: Readonly<Ref<Element | null>>, seen: () => unknown) {
  const observer = new IntersectionObserver((sightings) => sightings.at(-1)!.isIntersecting && seen())

  function look() {
    observer.disconnect()
    if (mark.value) observer.observe(mark.value)
  }

  onMounted(look)
  onUnmounted(() => observer.disconnect())
  return look
}
