import type { Option } from '@/api/base'
import { recentDays } from '@/components/filter-sheet/recent-days'

/** What the received payments are filtered by; an empty list stands for all. */
export interface AllotFilter {
  status: number[]
  category_id: number[]
  /** The first and the last day. */
  start_end_time: string[]
}

export type AllotOptions = Record<'status' | 'category_id', Option[]>

export const noAllotFilter: AllotFilter = { status: [], category_id: [], start_end_time: [] }

export interface FilterChip {
  code: number | string
  name: string
  _from: keyof AllotFilter
}

/** What is applied, each part to be removed on its own. */
export function chipsOf(
  filter: AllotFilter,
  options: AllotOptions = { status: [], category_id: [] },
): FilterChip[] {
  const chosen = (['status', 'category_id'] as const).flatMap((_from) =>
    options[_from].filter(({ code }) => filter[_from].includes(code)).map((option) => ({ ...option, _from })),
  )
  const range = filter.start_end_time.join('至')
  if (!range) return chosen
  const named = recentDays().find((period) => period.range.join('至') === range)
  return [...chosen, { code: range, name: named?.name ?? range, _from: 'start_end_time' }]
}

export const withoutChip = (filter: AllotFilter, { code, _from }: FilterChip): AllotFilter => ({
  ...filter,
  [_from]: _from === 'start_end_time' ? [] : filter[_from].filter((each) => each !== code),
})
