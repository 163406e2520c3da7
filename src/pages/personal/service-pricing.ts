import type { Price, PriceRange, SpecOption, SpecPriceEntry } from '@/api/service'
import { $isEmpty } from '@/utils/plain'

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
