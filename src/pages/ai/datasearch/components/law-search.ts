/*
 * Builds the request for a statute search, the tags that describe it and the colour of a statute's
 * badge. Unlike in the case search, the body comes straight from the filters and not from the
 * tags. Each tag that can be taken away carries the complete filters that remain without it, so
 * whoever removes it only has to put `rest` in place.
 */
import type { LawSearch, TimelinessType, TreeChoice } from '@/api/datasearch-record'
import type { SortChoice } from '@/api/library-record'

/** In which texts a statute is looked for. */
export const lawKinds = { fullText: '全文', title: '标题', lawCode: '发文字号' }
export type LawKind = keyof typeof lawKinds

export interface LawFilters {
  timeliness: number[]
  effectiveness: TreeChoice[]
  issueDept: TreeChoice[]
  categoryIds: TreeChoice[]
  /** Two days, or none. */
  effectiveTime: (string | null)[]
  issuingTime: (string | null)[]
}

export const noFilters: LawFilters = {
  timeliness: [],
  effectiveness: [],
  issueDept: [],
  categoryIds: [],
  effectiveTime: [],
  issuingTime: [],
}

/**
 * Only the path of a choice is sent; its name serves the tags.
 */
const paths = (choices: TreeChoice[]) => choices.map(({ idPath }) => idPath)

/**
 * The text goes out as a list under the key of its kind, so "title" with "abc" gives `title:
 * ["abc"]`. The sort field stands last and would win over an earlier field of the same name.
 */
export const lawQuery = (
  text: string,
  kind: LawKind,
  filters: LawFilters,
  { id, sort }: SortChoice,
): LawSearch => ({
  [kind]: [text],
  timeliness: filters.timeliness,
  region: [],
  organ: [],
  lawTypeIds: paths(filters.effectiveness),
  organIds: paths(filters.issueDept),
  categoryIds: paths(filters.categoryIds),
  IssuingTime: filters.issuingTime,
  EffectiveTime: filters.effectiveTime,
  [id]: sort,
})

/** What a search looks for, and each thing that narrows it, with the filters that are left without it. */
export interface LawTag {
  label: string
  /** Nothing is left without the text. */
  rest?: LawFilters
}

export function lawTags(
  text: string,
  kind: LawKind,
  filters: LawFilters,
  types: TimelinessType[] = [],
): LawTag[] {
  // Until the types are there, or when a code is not among them, the tag shows the bare code.
  const nameOf = (code: number) => types.find((type) => type.code === code)?.description ?? code
  // A choice is left out by identity and not by its path, so `rest` is right only because both
  // lists come from the same `filters`.
  const choices = (field: 'effectiveness' | 'issueDept' | 'categoryIds', title: string) =>
    filters[field].map((choice) => ({
      label: `${title}：${choice.name}`,
      rest: { ...filters, [field]: filters[field].filter((each) => each !== choice) },
    }))
  // Two nulls count as no range. With only a first day the label ends after the 至, as `join`
  // writes null as nothing.
  const range = (field: 'effectiveTime' | 'issuingTime', title: string) =>
    filters[field].some(Boolean)
      ? [{ label: `${title}：${filters[field].join(' 至 ')}`, rest: { ...filters, [field]: [] } }]
      : []
  return [
    { label: `${lawKinds[kind]}：${text}` },
    ...filters.timeliness.map((code) => ({
      label: `时效性：${nameOf(code)}`,
      rest: { ...filters, timeliness: filters.timeliness.filter((each) => each !== code) },
    })),
    ...choices('effectiveness', '效力位阶'),
    ...choices('issueDept', '制定机关'),
    ...choices('categoryIds', '法规分类'),
    ...range('effectiveTime', '施行日期'),
    ...range('issuingTime', '公布日期'),
  ]
}

/**
 * Keys of an object are texts, so 1 and "1" find the same colour; a code that is not listed gets
 * gray.
 */
const colours: Record<string, string> = {
  1: 'green',
  7: 'green',
  2: 'orange',
  5: 'orange',
  0: 'red',
  4: 'red',
  6: 'red',
  9: 'red',
  3: 'blue',
}

/** Of the badge that tells whether a statute is in force. */
export const timelinessColour = (code: number | string) => colours[code] ?? 'gray'
