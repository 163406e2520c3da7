import { shallowRef, type Ref } from 'vue'
import { usePage } from '@/platform/pages'
import { useScroll } from '@/utils/mixins/use-scroll'

/** Tells whether the first or the second part of a page is being read, and leads to either. */
export function useSections(
  head: Readonly<Ref<HTMLElement | null>>,
  second: Readonly<Ref<HTMLElement | null>>,
) {
  const { scrollTo, scrollTop } = usePage()
  const active = shallowRef(0)

  /** How far the second part is from the head, under which it comes to lie. */
  const distance = () =>
    second.value!.getBoundingClientRect().top - head.value!.getBoundingClientRect().bottom

  useScroll(head, (scroller) => {
    if (!second.value) return
    const left = scroller.scrollHeight - scroller.clientHeight - scroller.scrollTop
    active.value = distance() <= 1 || (left <= 1 && scroller.scrollTop > 0) ? 1 : 0
  })

  function show(part: number) {
    if (!second.value) return
    active.value = part
    scrollTo(part ? scrollTop() + distance() : 0, 'instant')
  }

  return { active, show }
}
