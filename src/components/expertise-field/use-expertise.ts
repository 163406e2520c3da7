/*
 * Loads the offered tags and the lawyer's own areas together and sorts the latter into catalogue
 * picks and typed names. Loading starts at once, and `incidentList` joins both groups again.
 */
import { computed, shallowRef } from 'vue'
import type { ExpertiseTag } from '@/api/profile-record'
import { answerOf, type ApiCallResult } from '@/api/request'
import { useLoaded } from '@/utils/mixins/use-loaded'

/**
 * Code 0, as a number or a string, marks a name that was typed in.
 */
const isTyped = ({ code }: ExpertiseTag) => Number(code) === 0

/** What `expertise-field` shows: the catalogue, and which of the lawyer's areas are in it. */
export function useExpertise(
  offered: () => Promise<ApiCallResult<ExpertiseTag[]>>,
  own: () => Promise<ExpertiseTag[]> | ExpertiseTag[],
) {
  const catalogue = shallowRef<ExpertiseTag[]>([])
  const selected = shallowRef<ExpertiseTag[]>([])
  const custom = shallowRef<string[]>([])

  const { loaded, failure, load } = useLoaded(async () => {
    const [tags, areas] = await Promise.all([answerOf(offered()), own()])
    // Compared as strings, so 3 and "3" match.
    const codes = areas.map(({ code }) => String(code))
    catalogue.value = tags.filter((tag) => !isTyped(tag)).map(({ code, name }) => ({ code, name }))
    // These are the catalogue's own objects, and `incidentList` finds them by identity: a copy put
    // into `selected` would be left out.
    selected.value = catalogue.value.filter(({ code }) => codes.includes(String(code)))
    custom.value = areas.filter(isTyped).map(({ name }) => name)
    return true
  })
  void load()

  return {
    catalogue,
    selected,
    custom,
    loaded,
    failure,
    load,
    count: computed(() => selected.value.length + custom.value.length),
    /** As the service keeps them. */
    incidentList: () => [
      ...catalogue.value.filter((tag) => selected.value.includes(tag)),
      ...custom.value.map((name) => ({ code: 0, name })),
    ],
  }
}
export type Expertise = ReturnType<typeof useExpertise>
