import { computed, shallowRef, type Ref } from 'vue'
import { $api } from '@/api'
import { useSubmission } from '@/utils/mixins/use-submission'
import type { StepToast } from '@/utils/page-toast'
import {
  cutPrice,
  isWithin,
  specsFault,
  type ChosenService,
  type Price,
  type ServiceCatalogueItem,
  type SpecPriceEntry,
  type SpecPricingInfo,
} from './service-pricing'

interface ServiceDetail extends ChosenService {
  has_specs: number
  no_specs_price: Price | null
  has_specs_price_info: (SpecPriceEntry & { name?: string })[] | null
  unit_text: string
}

/** The service that a product sells, and what the lawyer asks for it. */
export function useServiceOffer(toast: Readonly<Ref<StepToast | null>>) {
  const { submit } = useSubmission(toast)
  const service = shallowRef<ChosenService>()
  const pricing = shallowRef<SpecPricingInfo>({ has_specs: 1 })
  const price = shallowRef('')
  const entries = shallowRef<SpecPriceEntry[]>([])

  const hasSpecs = computed(() => pricing.value.has_specs === 2)
  const specs = computed(() => pricing.value.has_specs_price_info ?? [])

  async function load(id: string) {
    let detail: ServiceDetail | undefined
    await submit(() => $api.service.getDetail<ServiceDetail>({ id }), {
      busy: '加载中',
      done: (answer) => (detail = answer),
    })
    if (!detail) return
    const { has_specs, no_specs_price, has_specs_price_info, unit_text, ...chosen } = detail
    const saved = has_specs_price_info?.map(({ name, ...entry }) => entry)
    await take(chosen, String(no_specs_price ?? ''), saved)
  }

  const choose = ({ id, ...rest }: ServiceCatalogueItem) => take({ ...rest, relate_id: id })

  /** A service counts only once it is known how it may be priced. */
  const take = (chosen: ChosenService, savedPrice = '', saved: SpecPriceEntry[] = []) =>
    submit(() => $api.service.get_set_specs_info<SpecPricingInfo>({ id: chosen.relate_id }), {
      busy: '加载中',
      done(answer) {
        service.value = chosen
        pricing.value = answer
        price.value = savedPrice
        entries.value = saved.length
          ? saved
          : specs.value.map((spec) => ({ id: spec.id, price: spec.price, status: 1 }))
      },
    })

  /** Why the prices cannot be saved. */
  function fault() {
    if (hasSpecs.value) return specsFault(specs.value, entries.value)
    const range = pricing.value.no_specs_price_range
    return range && isWithin(cutPrice(price.value), range) ? undefined : '设置的价格不在区间价格内'
  }

  const body = () => ({
    relate_id: service.value!.relate_id,
    ...(hasSpecs.value
      ? { has_specs: 2, has_specs_price_info: entries.value }
      : { has_specs: 1, no_specs_price: cutPrice(price.value) }),
  })

  return { service, pricing, price, entries, hasSpecs, specs, load, choose, fault, body }
}
