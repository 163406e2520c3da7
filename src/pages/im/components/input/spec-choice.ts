import type { Price, ProductSpecs } from '@/api/service'

/** One combination of a product's options, as it would be ordered. */
export interface SpecChoice {
  /** One option of each group. */
  ids: number[]
  names: string
  /** Empty while the combination is not offered. */
  price: Price
  item_id: number
}

export const presetChoice = ({ default_info }: ProductSpecs): SpecChoice => ({
  ids: default_info.specs_ids,
  names: default_info.specs_names,
  price: String(default_info.price ?? ''),
  item_id: default_info.id,
})

const isNumber = (price?: Price | null) => (price ?? '') !== '' && !Number.isNaN(Number(price))

export function chooseOption(
  specs: ProductSpecs,
  { ids }: SpecChoice,
  group: number,
  id: number,
): SpecChoice {
  const chosen = ids.with(group, id)
  const entry = specs.specs_price_list.find(({ code }) => code === chosen.join('-'))
  return {
    ids: chosen,
    names: specs.specs_list
      .flatMap(({ son_list }, place) => son_list.find((option) => option.id === chosen[place])?.name ?? [])
      .join('，'),
    price: isNumber(entry?.price) ? entry!.price! : '',
    item_id: entry?.id ?? specs.default_info.id,
  }
}

export const isOffered = ({ price }: SpecChoice) => price !== '' && price !== 0
