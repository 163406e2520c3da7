/*
 * Describes the filter of the work order list and turns its choices into chips that name them.
 * `filterGroups` ties each filter key to the option list that holds its names, and `chipsOf` walks
 * it in order.
 */
import type { WorkOrderOptions } from '@/api/work-order-record'

/** An empty text stands for all. */
export interface WorkOrderFilter {
  /** The first and the last day. */
  start_end_time: string[]
  status: number | ''
  type: number | ''
  priority: number | ''
  lawfirm_id: number | ''
}

export const noFilter = (): WorkOrderFilter => ({
  start_end_time: [],
  status: '',
  type: '',
  priority: '',
  lawfirm_id: '',
})

/**
 * `key` is the field of the filter and `list` that of the options; they differ for `type`, whose
 * names are under `question_type`.
 */
export const filterGroups = [
  { key: 'status', list: 'status', title: '处理状态' },
  { key: 'type', list: 'question_type', title: '问题类型' },
  { key: 'priority', list: 'priority', title: '紧急程度' },
  { key: 'lawfirm_id', list: 'lawfirm_id', title: '来源' },
] as const

export interface FilterChip {
  key: keyof WorkOrderFilter
  name: string
}

export function chipsOf(filter: WorkOrderFilter, options?: WorkOrderOptions): FilterChip[] {
  const { start_end_time } = filter
  const period: FilterChip = { key: 'start_end_time', name: start_end_time.join('至') }
  // Only an empty text means no choice, so 0 still gets a chip. Codes are compared as text, so 1
  // matches '1'; without options the name is empty.
  const chosen = filterGroups
    .filter(({ key }) => filter[key] !== '')
    .map(({ key, list }) => ({
      key,
      name: options?.[list].find(({ code }) => String(code) === String(filter[key]))?.name ?? '',
    }))
  return start_end_time.some(Boolean) ? [period, ...chosen] : chosen
}
