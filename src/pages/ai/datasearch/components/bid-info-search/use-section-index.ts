import { onMounted, onUnmounted, shallowRef, type Ref } from 'vue'

/** Tells which of a form's sections the user looks at, and leads to each. */
export function useSectionIndex(form: Readonly<Ref<HTMLElement | null>>) {
  const current = shallowRef(0)
  const seen = new Set<Element>()
  /** A section that was tapped may not reach the top, so it counts until the user scrolls. */
  let isTapped = false
  const sections = () => [...form.value!.querySelectorAll('section')]

  const observer = new IntersectionObserver(
    (sightings) => {
      for (const { target, isIntersecting } of sightings)
        if (isIntersecting) seen.add(target)
        else seen.delete(target)
      const first = sections().findIndex((section) => seen.has(section))
      if (first >= 0 && !isTapped) current.value = first
    },
    // What is left of a section at the title bar no longer counts.
    { rootMargin: '-100px 0px 0px' },
  )
  const follow = () => void (isTapped = false)
  onMounted(() => {
    sections().forEach((section) => observer.observe(section))
    for (const move of ['touchmove', 'wheel']) addEventListener(move, follow, { passive: true })
  })
  onUnmounted(() => {
    observer.disconnect()
    for (const move of ['touchmove', 'wheel']) removeEventListener(move, follow)
  })

  function goTo(index: number) {
    isTapped = true
    current.value = index
    sections()[index].scrollIntoView({ behavior: 'smooth' })
  }

  return { current, goTo }
}
