import {
  alike,
  brackets,
  listOf,
  nextId,
  ownRows,
  remove,
  rowOf,
  type SentTo,
  type Handler,
} from '../area.ts'
import type { Firm } from '../firm.ts'
import type { Person } from '../records/people.ts'

const longest = 20

/** Keeps what somebody looked for. A text that he has typed on takes the place of its beginning. */
export function remember(firm: Firm, me: Person, type: number, text: string) {
  const keyword = text.trim()
  if (!keyword) return
  const own = ownRows(firm.searches, me).filter((search) => search.type === type)
  const dropped = own.filter((search, index) => search.keyword === keyword || index >= longest - 1)
  if (own.length && keyword.startsWith(own[0].keyword)) dropped.push(own[0])
  firm.searches = [
    { id: nextId(), person_id: me.id, type, keyword },
    ...firm.searches.filter((search) => !dropped.includes(search)),
  ]
}

/** What the app calls for its search history, at whatever address. */
export const searchHistory = {
  list: ({ type }, { firm, me }) =>
    ownRows(firm.searches, me)
      .filter((search) => search.type === Number(type))
      .map(({ id, keyword }) => ({ id, keyword })),
  remove: ({ id }, { firm, me }) => remove(firm.searches, rowOf(ownRows(firm.searches, me), id)),
  clear({ type }, { firm, me }) {
    firm.searches = firm.searches.filter(
      (search) => search.person_id !== me.id || search.type !== Number(type),
    )
  },
} satisfies Record<string, Handler>

const countOf = (text: string, word: string) => alike(text).split(word).length - 1

export interface Found<Row> {
  row: Row
  /** How often each word occurs. */
  stats: { keyword: string; keywordFreq: number }[]
}

/** The rows that hold every word, the most telling first. */
export function findWords<Row>(rows: Row[], words: string[], textOf: (row: Row) => string): Found<Row>[] {
  const sum = ({ stats }: Found<Row>) => stats.reduce((sum, { keywordFreq }) => sum + keywordFreq, 0)
  return rows
    .map((row) => {
      const text = textOf(row)
      return { row, stats: words.map((keyword) => ({ keyword, keywordFreq: countOf(text, keyword) })) }
    })
    .filter(({ stats }) => stats.every(({ keywordFreq }) => keywordFreq))
    .sort((one, other) => sum(other) - sum(one))
}

/** Puts marks around the words. */
export function mark(text: string, words: string[]) {
  if (!words.length) return text
  const pattern = words
    .map((word) =>
      word
        .replace(/[\\^$.*+?{}|]/g, String.raw`\$&`)
        .replace(/[()]/g, (bracket) => brackets[bracket as keyof typeof brackets].source),
    )
    .join('|')
  return text.replace(new RegExp(pattern, 'gi'), '<em>$&</em>')
}

/** The sentence in which a word first occurs, with what follows it. */
export function excerpt(text: string, words: string[], length = 160) {
  const place = Math.max(0, alike(text).indexOf(words[0] ?? ''))
  const start = Math.max(text.lastIndexOf('。', place), text.lastIndexOf('\n', place)) + 1
  const end = start + length
  return mark(text.slice(start, end).replaceAll('\n', ' '), words) + (end < text.length ? '…' : '')
}

/** The rows behind the one at which the page before has ended. */
export function pageBehind<Row extends { id: number }, Shown>(
  found: Found<Row>[],
  {
    searchAfter,
    page_size,
  }: SentTo<
    | '/v1/user/mini/data_search/search_templates'
    | '/v1/user/app/data_search/search_cases'
    | '/v1/user/app/data_search/search_laws'
  >,
  show: (found: Found<Row>) => Shown,
) {
  const [last] = listOf(searchAfter)
  const start = found.findIndex(({ row }) => row.id === last) + 1
  const page = found.slice(start, start + (Number(page_size) || 10))
  return {
    rows: page.map(show),
    total: found.length,
    searchAfter: page.length ? [page.at(-1)!.row.id] : [last],
  }
}
