/*
 * Keeps a case search in step with the tags shown for it. `caseTags` turns the text and the
 * filters into tags, and `caseQuery` builds the request body from those tags and the sort order.
 * `withoutTag` goes the other way and gives new filters without one tag's value. None of them
 * changes what it is given.
 */
import type { Option } from '@/api/base'
import type { CaseSearch, TreeChoice } from '@/api/datasearch-record'
import type { SortChoice } from '@/api/library-record'

/** In which texts a judgment is looked for. */
export const caseKinds = { fullText: '全文', title: '标题', caseCode: '案号' }
export type CaseKind = keyof typeof caseKinds

export interface JudicialCaseFilters {
  docType: Option[]
  trial: Option[]
  courtLevel: Option[]
  refer: Option[]
  isOpen: Option[]
  courtId: TreeChoice[]
  causeId: TreeChoice[]
  caseTypeId: TreeChoice[]
  /** Two days, or none. */
  JudgmentTime: string[]
}

export const noFilters: JudicialCaseFilters = {
  docType: [],
  trial: [],
  courtLevel: [],
  refer: [],
  isOpen: [],
  courtId: [],
  causeId: [],
  caseTypeId: [],
  JudgmentTime: [],
}

export type OptionFilter = 'docType' | 'trial' | 'courtLevel' | 'refer' | 'isOpen'
type TreeFilter = 'courtId' | 'causeId' | 'caseTypeId'

/**
 * The order of these keys is also the order in which `caseTags` lists the filters.
 */
export const filterNames: Record<OptionFilter | TreeFilter, string> = {
  docType: '文书类型',
  trial: '审理程序',
  courtLevel: '法院级别',
  refer: '参照级别',
  isOpen: '公开类型',
  courtId: '审理法院',
  causeId: '案由',
  caseTypeId: '案件类型',
}

/** What a search looks for, and what narrows it; its body is made from nothing else. */
export interface CaseTag {
  type: CaseKind | keyof JudicialCaseFilters
  value: unknown
  label: string
}

/**
 * Tree choices are told from plain options by having an `idPath`, and this value is both what is
 * sent and what `withoutTag` compares.
 */
const valueOf = (item: Option | TreeChoice) => ('idPath' in item ? item.idPath : item.code)

export function caseTags(text: string, kind: CaseKind, filters: JudicialCaseFilters): CaseTag[] {
  const tags: CaseTag[] = text ? [{ type: kind, value: text, label: `${caseKinds[kind]}：${text}` }] : []
  for (const type of Object.keys(filterNames) as (OptionFilter | TreeFilter)[])
    for (const item of filters[type])
      tags.push({ type, value: valueOf(item), label: `${filterNames[type]}：${item.name}` })
  const { JudgmentTime } = filters
  if (JudgmentTime.length)
    tags.push({ type: 'JudgmentTime', value: JudgmentTime, label: `裁判日期：${JudgmentTime.join('至')}` })
  return tags
}

/** These are sent as they are, all else in lists. */
const single = ['caseCode', 'JudgmentTime']

/**
 * Tags of the same type gather in one list: `refer` tags with 2 and 0 give `refer: [2, 0]`, while
 * a `caseCode` tag stays a plain text.
 */
export function caseQuery(tags: CaseTag[], { id, sort }: SortChoice): CaseSearch {
  const query: Record<string, unknown> = {}
  for (const { type, value } of tags)
    query[type] = single.includes(type) ? value : [...((query[type] as unknown[]) ?? []), value]
  // A choice without `sort`, such as one by relevance, adds no field to the body.
  return sort ? { ...query, [id]: sort } : query
}

/** The filters without what a tag stands for. */
export function withoutTag(filters: JudicialCaseFilters, { type, value }: CaseTag): JudicialCaseFilters {
  // The two days share one tag, so they go together. A tag of the search text must not come here,
  // since the filters hold no list for its type.
  if (type === 'JudgmentTime') return { ...filters, JudgmentTime: [] }
  const items: (Option | TreeChoice)[] = filters[type as OptionFilter | TreeFilter]
  return { ...filters, [type]: items.filter((item) => valueOf(item) !== value) }
}
