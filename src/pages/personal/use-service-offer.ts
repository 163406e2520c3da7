/*
 * Holds the chosen service, the terms on which it may be priced and the prices entered, and builds
 * from them the body to save. `load` starts from a saved product and `choose` from the catalogue;
 * both end in `take`, which replaces service, terms and prices together. `fault` judges the
 * prices, and `body` needs a service to have been chosen.
 */
import { computed, shallowRef, type Ref } from 'vue'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import type {
  ChosenService,
  ServiceCatalogueItem,
  ServiceOffer,
  SpecPriceEntry,
  SpecPricingInfo,
} from '@/api/service'
import { useReading } from '@/utils/mixins/use-reading'
import type { StepToast } from '@/utils/page-toast'
import { cutPrice, isWithin, specsFault } from './service-pricing'

/** The service that a product sells, and what the lawyer asks for it. */
export function useServiceOffer(toast: Readonly<Ref<StepToast | null>>) {
  const read = useReading(toast)
  const service = shallowRef<ChosenService>()
  // Until an answer arrives the service counts as one with a single price; 2 would mean a price
  // for each spec.
  const pricing = shallowRef<SpecPricingInfo>({ has_specs: 1 })
  const price = shallowRef('')
  const entries = shallowRef<SpecPriceEntry[]>([])

  const hasSpecs = computed(() => pricing.value.has_specs === 2)
  const specs = computed(() => pricing.value.has_specs_price_info ?? [])

  /** Gives the service of a saved product. */
  async function load(id: number | string) {
    const detail = await answerOf($api.service.getDetail({ id }))
    const { has_specs, no_specs_price, has_specs_price_info, unit_text, ...chosen } = detail
    const answer = await answerOf($api.service.get_set_specs_info({ id: chosen.relate_id }))
    // `name` is dropped because `body` sends the entries just as they stand here.
    const saved = has_specs_price_info?.map(({ name, ...entry }) => entry)
    take(chosen, answer, String(no_specs_price ?? ''), saved)
    return chosen
  }

  /** A service counts only once it is known how it may be priced. The one that is chosen already keeps its prices. */
  async function choose({ id, ...rest }: ServiceCatalogueItem) {
    if (id === service.value?.relate_id) return
    const answer = await read($api.service.get_set_specs_info({ id }))
    // Without an answer nothing is replaced, so the earlier service keeps its prices.
    if (answer) take({ ...rest, relate_id: id }, answer)
  }

  function take(chosen: ChosenService, answer: SpecPricingInfo, savedPrice = '', saved?: SpecPriceEntry[]) {
    service.value = chosen
    pricing.value = answer
    price.value = savedPrice
    // `pricing` has to be set before this, as `specs` is computed from it. An empty saved list
    // counts like none.
    entries.value = saved?.length
      ? saved
      : specs.value.map((spec) => ({ id: spec.id, price: spec.price, status: 1 }))
  }

  /** Why the prices cannot be saved. */
  function fault() {
    if (hasSpecs.value) return specsFault(specs.value, entries.value)
    // A missing range is a fault too: no price passes while its limits are unknown.
    const range = pricing.value.no_specs_price_range
    return range && isWithin(cutPrice(price.value), range) ? undefined : '设置的价格不在区间价格内'
  }

  const body = (): ServiceOffer => ({
    relate_id: service.value!.relate_id,
    ...(hasSpecs.value
      ? { has_specs: 2, has_specs_price_info: entries.value }
      : { has_specs: 1, no_specs_price: cutPrice(price.value) }),
  })

  return { service, pricing, price, entries, hasSpecs, specs, load, choose, fault, body }
}
