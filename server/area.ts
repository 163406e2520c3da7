import { randomInt } from 'node:crypto'
import dayjs from 'dayjs'
import type { FieldsOf, Operation, PageQuery } from '../src/api/base.ts'
import type { $api } from '../src/api/index.ts'
import { refuse, type Answer } from './answer.ts'
import type { Firm } from './firm.ts'
import type { Messaging } from './messaging.ts'
import type { Session } from './records/accounts.ts'
import type { Person } from './records/people.ts'

/** What a client sent, which can be anything. */
export type Body = Record<string, unknown>

export interface Visitor {
  firm: Firm
  messaging: Messaging
}

/** Somebody who is signed in. */
export interface Caller extends Visitor {
  me: Person
  session: Session
  /** The application that came back and is sent again by this call. */
  restart_id?: unknown
}

export type Handler<Answer = unknown, Sent = Body, From = Caller> = (body: Sent, caller: From) => Answer

/** The fields that a page sends, in which a client can send anything. */
export type Unchecked<Sent> = Sent extends object
  ? { [Field in FieldsOf<Sent>]?: unknown }
  : Record<never, unknown>

type Areas = (typeof $api)[keyof typeof $api]
type MembersOf<Api> = Api extends object ? Api[keyof Api] : never
type Described<Member> =
  Member extends Operation<infer Answer, infer Url, infer Sent>
    ? string extends Url
      ? never
      : { url: Url; answer: Answer; sent: Sent }
    : never

/** The whole path on the host, as the app's interceptor routes it. */
type Path<Url extends string> = Url extends `${'v1' | 'api'}/${string}`
  ? `/${Url}`
  : Url extends `${'dialog' | 'chats' | 'group'}/${string}`
    ? `/v1/im/api/${Url}`
    : `/api/${Url}`

/** The app's operations by their path. What a handler returns is the answer's `data`. */
export type Calls<From = Caller> = {
  [Each in Described<MembersOf<Areas>> as Path<Each['url']>]?: Handler<
    Each['answer'] | Answer<Each['answer']> | Promise<Each['answer']>,
    Unchecked<Each['sent']>,
    From
  >
}

/** What a page sends to an operation, for functions that a handler passes it on to. */
export type SentTo<Url extends keyof Calls> = Parameters<NonNullable<Calls[Url]>>[0]

/** Calls that need no login. */
export type OpenCalls = Calls<Visitor>

/** What a file in areas/ exports. */
export interface Area {
  calls?: Calls
  open?: OpenCalls
}

/** All areas' calls; one path with two answers would hide one of them. */
export function joinAreas(areas: Record<string, Area>) {
  const homes = new Map<string, string>()
  for (const [name, { calls = {}, open = {} }] of Object.entries(areas)) {
    for (const path of [...Object.keys(calls), ...Object.keys(open)]) {
      const home = homes.get(path)
      if (home) throw new Error(`${path} is answered twice: in areas/${home}.ts and areas/${name}.ts`)
      homes.set(path, name)
    }
  }
  const all = Object.values(areas)
  return {
    calls: Object.assign({}, ...all.map(({ calls }) => calls)) as Record<string, Handler>,
    open: Object.assign({}, ...all.map(({ open }) => open)) as Record<
      string,
      Handler<unknown, Body, Visitor>
    >,
  }
}

/** The row of an id, which pages send as a number or as text. */
export function rowOf<Row extends { id: number }>(rows: Row[], id: number): Row
export function rowOf<Row extends { id: number }>(rows: Row[] & { guarded?: never }, id: unknown): Row
export function rowOf<Row extends { id: number }>(rows: Row[], id: unknown): Row {
  return rows.find((row) => row.id === Number(id)) ?? refuse('该记录不存在或已被删除')
}

/** What belongs to somebody. */
export const ownRows = <Row extends { person_id: number }>(rows: Row[], { id }: Person) =>
  rows.filter(({ person_id }) => person_id === id)

export const remove = <Row>(rows: Row[], row: Row) => void rows.splice(rows.indexOf(row), 1)

let lastId = 999_999

/** Never given twice, so that a new record gets nothing that belonged to a deleted one. Seeds stay below. */
export const nextId = () => ++lastId

/** For what a number opens by itself. */
export const unguessableId = () => randomInt(lastId + 2 ** 32, 2 ** 48 - 1)

/** The entries of a list field; a missing or malformed one has none. */
export function listOf(value: unknown): unknown[] {
  return Array.isArray(value) ? value : []
}

/** Likewise, as numbers. */
export const numbersOf = (value: unknown) => listOf(value).map(Number)

/** Likewise, of a list of records, such as a page sends. */
export const records = <Row = Body>(value: unknown) =>
  listOf(value).map((entry) => Object(entry) as Unchecked<Row>)

/** What the user typed, without the spaces around it; a missing field is empty. */
export const textOf = (value: unknown) => String(value ?? '').trim()

/** What counts as the same bracket, whichever a keyboard offers. */
export const brackets = { '(': /[(（〔【［[]/g, ')': /[)）〕】］\]]/g }

/** Capitals do not count, nor the kind of brackets. */
export const alike = (text: string) =>
  text.toLowerCase().replace(brackets['('], '(').replace(brackets[')'], ')')

/** Nor do blanks in a number. */
const comparable = (text: string) => alike(text).replace(/(?<=\d)\s+(?=\d)/g, '')

/** The words of a search, which may come as a list, or with a title in its marks. */
export const wordsOf = (typed: unknown) =>
  alike([typed ?? []].flat().join(' '))
    .split(/[\s《》，、]+/)
    .filter(Boolean)

/** The rows whose texts contain each word that the user typed. */
export function searched<Row>(rows: Row[], search: unknown, texts: (row: Row) => string[]): Row[] {
  const typed = textOf(search)
  // Blanks between digits may also part two words, such as a year and a number.
  const readings = [comparable(typed), typed].map(wordsOf)
  return rows.filter((row) => {
    const own = texts(row).map(comparable)
    return readings.some((words) => words.every((word) => own.some((text) => text.includes(word))))
  })
}

const positive = (value: unknown, otherwise: number) => (Number(value) > 0 ? Number(value) : otherwise)

/** Which page of a list is asked for. */
export type SentPage = Unchecked<PageQuery> & { pageSize?: unknown }

/** One page of a list, as lists answer it. What its rows show is worked out for that page only. */
export function paged<Row, Shown = Row>(
  rows: Row[],
  { page, page_size, pageSize }: SentPage,
  show = (row: Row) => row as unknown as Shown,
) {
  const size = positive(page_size ?? pageSize, 10)
  const start = (positive(page, 1) - 1) * size
  return { rows: rows.slice(start, start + size).map((row) => show(row)), total: rows.length }
}

/** Such as "2027-01-01". */
export const today = () => dayjs().format('YYYY-MM-DD')

/** Such as "2027-01-01 09:30"; empty for what has not happened. */
export const timeText = (seconds?: number) => (seconds ? dayjs.unix(seconds).format('YYYY-MM-DD HH:mm') : '')

/** Such as "138****0001" or "0571-****0001". */
export const hideMiddle = (phone: string) => phone.replace(/\d{3,4}( ?\d{4})$/, '****$1')
