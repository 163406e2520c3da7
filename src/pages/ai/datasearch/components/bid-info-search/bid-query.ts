import dayjs from 'dayjs'
import type { BidConditions } from '@/api/bid-record'
import type { BidChoices } from './use-bid-choices'

export interface BidQuery extends BidConditions {
  /** Two days each, or none. */
  pub_time: string[]
  create_time: string[]
}

export const noConditions: BidConditions = {
  query: '',
  query_scope: '',
  area_code: [],
  bidding_budget: '',
  type: '',
  sub_type: '',
}

const textOf = (code: unknown) => String(code ?? '')

/** What a saved search looks for; the service may send its codes as numbers. */
export const conditionsOf = (saved: Partial<BidConditions>): BidConditions => ({
  query: textOf(saved.query),
  query_scope: textOf(saved.query_scope),
  area_code: (saved.area_code ?? []).map(String),
  bidding_budget: textOf(saved.bidding_budget),
  type: textOf(saved.type),
  sub_type: textOf(saved.sub_type),
})

export const emptyQuery: BidQuery = { ...noConditions, pub_time: [], create_time: [] }

/** A condition that can be taken away again. */
interface BidTag {
  type: keyof BidQuery
  label: string
  /** What is left of the condition without it. */
  rest: string | string[]
}

const spans = [
  ['近7天', 7, 'day'],
  ['近30天', 30, 'day'],
  ['近1年', 1, 'year'],
  ['近3年', 3, 'year'],
] as const

/** The periods that end today, by their names. */
export function recentPeriods() {
  const today = dayjs()
  const text = (day: dayjs.Dayjs) => day.format('YYYY-MM-DD')
  return spans.map(([name, count, unit]) => ({
    name,
    range: [text(today.subtract(count, unit)), text(today)],
  }))
}

function periodName(range: string[]) {
  const named = recentPeriods().find((period) => period.range.join() === range.join())
  return named ? `最${named.name}` : range.join('-')
}

export const wordsOf = (query: string) => query.split(/[\s《》，、]+/).filter(Boolean)

/** The names can come after the results; until then each tag says what it stands for. */
export function bidTags(query: BidQuery, choices?: BidChoices): BidTag[] {
  const words = wordsOf(query.query)
  const nameOf = (list: keyof BidChoices['options'], code: string) =>
    choices?.options[list].find((option) => option.code === code)?.name
  const tag = (type: 'sub_type' | 'type' | 'query_scope' | 'bidding_budget', label: string): BidTag[] =>
    query[type] ? [{ type, label, rest: '' }] : []
  const period = (type: 'pub_time' | 'create_time', title: string): BidTag[] =>
    query[type].length ? [{ type, label: `${title}：${periodName(query[type])}`, rest: [] }] : []
  const { bidding_budget, query_scope } = query
  return [
    ...words.map((word, index): BidTag => ({
      type: 'query',
      label: word,
      rest: words.filter((_, other) => other !== index).join(' '),
    })),
    ...query.area_code.map((code): BidTag => ({
      type: 'area_code',
      label: choices?.areaNames.get(code) ?? '所在地区',
      rest: query.area_code.filter((other) => other !== code),
    })),
    ...tag('sub_type', query.sub_type),
    ...tag('bidding_budget', `项目金额:${nameOf('bidding_budget', bidding_budget) ?? `${bidding_budget}万`}`),
    ...tag('query_scope', nameOf('query_scope', query_scope) ?? '搜索范围'),
    ...period('pub_time', '公告时间'),
    ...period('create_time', '更新时间'),
    ...tag('type', nameOf('type', query.type) ?? query.type),
  ]
}
