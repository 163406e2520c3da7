import { onMounted, onUnmounted, type Ref } from 'vue'

/** Follows the scrolling of the page on which an element stands. */
export function useScroll(
  mark: Readonly<Ref<HTMLElement | null>>,
  follow: (scroller: HTMLElement) => unknown,
) {
  let scroller: HTMLElement
  const scrolled = () => follow(scroller)

  onMounted(() => {
    scroller = mark.value!.closest<HTMLElement>('.page-scroll')!
    scroller.addEventListener('scroll', scrolled, { passive: true })
  })
  onUnmounted(() => scroller.removeEventListener('scroll', scrolled))
}
