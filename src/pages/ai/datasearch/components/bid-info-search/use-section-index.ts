import { onMounted, onUnmounted, shallowRef, type Ref } from 'vue'

/** Tells which of a form's sections the user looks at, and leads to each. */
export function useSectionIndex(form: Readonly<Ref<HTMLElement | null>>) {
  const current = shallowRef(0)
  const seen = new Set<Element>()
  const sections = () => [...form.value!.querySelectorAll('section')]

  const observer = new IntersectionObserver(
    (sightings) => {
      for (const { target, isIntersecting } of sightings)
        if (isIntersecting) seen.add(target)
        else seen.delete(target)
      const first = sections().findIndex((section) => seen.has(section))
      if (first >= 0) current.value = first
    },
    // What is left of a section at the title bar no longer counts.
    { rootMargin: '-100px 0px 0px' },
  )
  onMounted(() => sections().forEach((section) => observer.observe(section)))
  onUnmounted(() => observer.disconnect())

  function goTo(index: number) {
    current.value = index
    sections()[index].scrollIntoView({ behavior: 'smooth' })
  }

  return { current, goTo }
}
