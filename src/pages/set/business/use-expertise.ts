import { computed, shallowRef } from 'vue'
import { $api } from '@/api'
import { loadFailure } from '@/utils/mixins/use-loaded'
import { getUserInfo } from '@/utils/userInfo'

export interface ExpertiseTag {
  /** 0 for what the lawyer typed in. */
  code: number | string
  name: string
}

const isTyped = ({ code }: ExpertiseTag) => Number(code) === 0

/** The lawyer's areas of expertise: some of the catalogue, and some in the lawyer's own words. */
export function useExpertise() {
  const catalogue = shallowRef<ExpertiseTag[]>([])
  const selected = shallowRef<ExpertiseTag[]>([])
  const custom = shallowRef<string[]>([])
  const loaded = shallowRef(false)
  const failure = shallowRef('')

  async function load() {
    failure.value = ''
    const [, tags] = await $api.lawyer.cardExpertiseList<ExpertiseTag[]>()
    if (tags?.data.code !== 1) return fail(tags?.data.msg)
    const [, detail] = await $api.lawyerDetail.getLawyerDetailInfo<{
      index_info?: { incident_list?: ExpertiseTag[] }
    }>({ id: getUserInfo()?.id })
    if (detail?.data.code !== 1) return fail(detail?.data.msg)

    const own = detail.result.index_info?.incident_list ?? []
    const codes = own.map(({ code }) => String(code))
    catalogue.value = tags.result.filter((tag) => !isTyped(tag))
    selected.value = catalogue.value.filter(({ code }) => codes.includes(String(code)))
    custom.value = own.filter(isTyped).map(({ name }) => name)
    loaded.value = true
  }
  void load()

  function fail(msg?: string) {
    failure.value = loadFailure(msg)
  }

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
