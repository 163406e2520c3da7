import { onActivated, onMounted, onUnmounted, type Ref } from 'vue'

/** Follows the scrolling of the page on which an element stands. */
export function useScroll(
  mark: Readonly<Ref<HTMLElement | null>>,
  follow: (scroller: HTMLElement) => unknown,
) {
  let scroller: HTMLElement | null = null
  const scrolled = () => follow(scroller!)

  /** What appears on a tab that is kept out of sight stands on no page yet. */
  function attach() {
    scroller = mark.value!.closest<HTMLElement>('.page-scroll')
    scroller?.addEventListener('scroll', scrolled, { passive: true })
  }
  onMounted(attach)
  onActivated(attach)
  onUnmounted(() => scroller?.removeEventListener('scroll', scrolled))
}
