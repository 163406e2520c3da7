import type { Option, TreeOption } from '@/api/base'

export const timeNames = {
  accept_time: '登记时间',
  register_time: '办理时间',
  end_case_time: '完结时间',
  archive_time: '归档时间',
}
export type CaseTime = keyof typeof timeNames

/** One of the case tab's lists. */
export interface CaseFolder {
  /** The server's name for the states that its cases may have. */
  code: 'registered' | 'end' | 'archive'
  label: string
  /** By which its cases can be filtered, the usual one first. */
  times: CaseTime[]
}

export const caseFolders: CaseFolder[] = [
  { code: 'registered', label: '办案', times: ['accept_time', 'register_time'] },
  { code: 'end', label: '归档', times: ['accept_time', 'register_time', 'end_case_time'] },
  { code: 'archive', label: '案卷', times: ['archive_time'] },
]

/** The option lists that the filters are made of. */
export const optionKeys = [
  'readyregister_status',
  'registered_status',
  'end_status',
  'archive_status',
  'case_type',
]
export type CaseOptions = Record<string, Option[]>

/** What a list offers to choose; its entry for everything is no choice. */
export const choicesOf = (options: CaseOptions | undefined, key: string) =>
  (options?.[key] ?? []).filter(({ name }) => name !== '全部')

export interface CaseFilter {
  time_type: CaseTime
  /** The first and the last day, or none. */
  start_end_time: string[]
  /** 0 stands for all. */
  status: number
  category_id: number
  category_ids: Pick<TreeOption, 'value' | 'label'>[]
  ownership_text: Option[]
  industry: Option[]
}

export const noFilter = ({ times }: CaseFolder): CaseFilter => ({
  time_type: times[0],
  start_end_time: [],
  status: 0,
  category_id: 0,
  category_ids: [],
  ownership_text: [],
  industry: [],
})

/** The filter as it is sent. */
export const filterQuery = (filter: CaseFilter) => ({
  ...filter,
  category_ids: filter.category_ids.map(({ value }) => value),
  ownership_text: filter.ownership_text.map(({ code }) => code),
  industry: filter.industry.map(({ code }) => code),
})

/** What was picked, as far as a line has room for it. */
export const firstNames = (picked: CaseFilter['category_ids'] | Option[]) =>
  picked
    .slice(0, 5)
    .map((each) => ('label' in each ? each.label : each.name))
    .join('、')
