/*
 * Loads the catalogue of areas and the lawyer's own choice, and splits that choice into catalogue
 * entries and typed words. Loading starts as soon as the function is called. The page changes
 * selected and custom, from which count and incidentList are worked out, the latter with catalogue
 * entries first and typed words after them.
 */
import { computed, shallowRef } from 'vue'
import { $api } from '@/api'
import type { ExpertiseTag } from '@/api/lawyer'
import { answerOf } from '@/api/request'
import { useLoaded } from '@/utils/mixins/use-loaded'
import { getUserInfo } from '@/utils/userInfo'

/**
 * Code 0 marks a typed area; Number lets the text '0' count as well.
 */
const isTyped = ({ code }: ExpertiseTag) => Number(code) === 0

/** The lawyer's areas of expertise: some of the catalogue, and some in the lawyer's own words. */
export function useExpertise() {
  const catalogue = shallowRef<ExpertiseTag[]>([])
  // Replace these arrays instead of pushing to them: the refs are shallow, so count would not
  // notice.
  const selected = shallowRef<ExpertiseTag[]>([])
  const custom = shallowRef<string[]>([])

  const { loaded, failure, load } = useLoaded(async () => {
    const tags = await answerOf($api.lawyer.cardExpertiseList())
    const { index_info } = await answerOf($api.lawyerDetail.getLawyerDetailInfo({ id: getUserInfo()?.id }))
    const own = index_info?.incident_list ?? []
    // Compared as text, so that 12 and '12' name the same area.
    const codes = own.map(({ code }) => String(code))
    catalogue.value = tags.filter((tag) => !isTyped(tag))
    // These are the catalogue's own objects, not copies: incidentList finds them by identity and
    // would leave out a copy.
    selected.value = catalogue.value.filter(({ code }) => codes.includes(String(code)))
    custom.value = own.filter(isTyped).map(({ name }) => name)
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
