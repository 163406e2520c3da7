import { $isEmpty } from '@/utils/plain'

/** A service of the platform's catalogue. */
export interface ServiceCatalogueItem {
  id: number
  name: string
  list_pic: string
  /** 1: the lawyer has it on the shelf already. */
  is_forbid: number
}

/** What a product is about. */
export interface ChosenService {
  /** The service's id in the catalogue. */
  relate_id: number
  name: string
  list_pic: string
}

export type Price = string | number
export type PriceRange = [min: Price, max: Price]

/** One variant of a service. */
export interface SpecOption {
  id: number
  specs_group_name: string
  price_range: PriceRange
  /** The preset. */
  price: Price
}

/** How a service may be priced. */
export interface SpecPricingInfo {
  /** 1 one price for the whole service, 2 one for each spec. */
  has_specs: number
  no_specs_price_range?: PriceRange | null
  /** The heading of the specs. */
  specs_names?: string
  has_specs_price_info?: SpecOption[] | null
  unit?: string
}

export interface SpecPriceEntry {
  id: number
  price: Price | null
  /** 1 offered, 0 switched off. */
  status: number
}

/** Cuts a typed price to cents: "12.345" to "12.34", "007.5" to "7.5". Without a point it stays as typed. */
export function cutPrice(typed: string) {
  const [whole, cents] = typed.split('.')
  if (cents === undefined) return typed
  return `${Number(whole)}${cents && `.${cents.slice(0, 2)}`}`
}

export const isWithin = (price: Price, [min, max]: PriceRange) =>
  Number(price) >= Number(min) && Number(price) <= Number(max)

/** The specs' prices with a change to some of them; a spec without an entry gets one. */
export function withPrices(
  entries: SpecPriceEntry[],
  specs: { id: number }[],
  change: Partial<SpecPriceEntry>,
): SpecPriceEntry[] {
  const changed = new Set(specs.map(({ id }) => id))
  const missing = specs.filter(({ id }) => !entries.some((entry) => entry.id === id))
  return [...entries, ...missing.map(({ id }) => ({ id, price: '', status: 1 }))].map((entry) =>
    changed.has(entry.id) ? { ...entry, ...change } : entry,
  )
}

/** Why the prices of a service with specs cannot be saved. A spec that is switched off needs none. */
export function specsFault(specs: SpecOption[], entries: SpecPriceEntry[]) {
  if (!entries.some(({ status }) => status === 1)) return '规格价格不能为空'
  for (const { id, specs_group_name: name, price_range } of specs) {
    const entry = entries.find((each) => each.id === id)
    if (entry && entry.status !== 1) continue
    if (!entry || $isEmpty(entry.price)) return `请设置 ${name} 的起价`
    if (!isWithin(entry.price!, price_range)) return `${name} 的价格不在 ${price_range.join(' - ')} 内`
  }
}
