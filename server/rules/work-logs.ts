/*
 * Turns a flat list of log entries into days, calendar cells and detailed records, and decides who
 * may read or change them. Days are not stored: an id made of person and date is built by dayId
 * and split again by dayOf. Reading is open to the author, to whoever has him in the team, and to
 * those who were sent a copy, while changing is left to the author. Sharing and commenting lead to
 * notices that carry the id of an entry, a copy or a day.
 */
import dayjs from 'dayjs'
import {
  DayStatus,
  workedTime,
  type CalendarDay,
  type DailyCommentRecord,
  type DailyDayDetail,
  type DailyDayRecord,
  type DailyEntryRecord,
} from '../../src/api/daily-record.ts'
import { refuse } from '../answer.ts'
import { rowOf, timeText, today, type SentTo } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { Person } from '../records/people.ts'
import type { LogComment, LogCopy, LogEntry } from '../records/work-logs.ts'
import { colleague } from './organisation.ts'
import { teamOf } from './schedules.ts'

/** A day's id names its person and its date, so that no day need be stored: 100120270101. */
export const dayId = (person_id: number, date: string) => Number(person_id + date.replaceAll('-', ''))

export function dayOf(firm: Firm, id: unknown) {
  // The last eight digits are the date and whatever stands before them is the person, so
  // 100120270101 gives person 1001 and 2027-01-01. An id of another shape makes the person NaN,
  // which equals no id.
  const [, person, ...date] = /^(\d+)(\d{4})(\d\d)(\d\d)$/.exec(String(id)) ?? []
  return { owner: rowOf(firm.people, Number(person)), date: date.join('-') }
}

/** What has a time comes first, as the hours go. */
const inOrder = (entries: LogEntry[]) =>
  entries.toSorted(
    (one, other) =>
      Number(!one.span.length) - Number(!other.span.length) ||
      one.span.join().localeCompare(other.span.join()),
  )

/**
 * Filtering a sorted list keeps its order, so byDay and readableDay need not sort the entries of a
 * day again.
 */
export const ownEntries = ({ logEntries }: Firm, { id }: Person) =>
  inOrder(logEntries.filter(({ person_id }) => person_id === id))

/** By their day's id. */
export function byDay(entries: LogEntry[]): Map<number, LogEntry[]> {
  // Entries keep the order they came in within each day. The days themselves stand in the order of
  // their first entry, not by date.
  const days = new Map<number, LogEntry[]>()
  for (const entry of entries) {
    const id = dayId(entry.person_id, entry.date)
    days.set(id, [...(days.get(id) ?? []), entry])
  }
  return days
}

/** Takes deleted files out of the caller's entries. */
export function detachFromLogs(firm: Firm, me: Person, ids: number[]) {
  // The list is a new one, but its entries are the stored objects, so assigning files changes the
  // firm's data.
  for (const entry of ownEntries(firm, me)) entry.files = entry.files.filter(({ id }) => !ids.includes(id))
}

const copiesOf = ({ logCopies }: Firm, entry: LogEntry) =>
  logCopies.filter(({ entry_ids }) => entry_ids.includes(entry.id))

export const commentsOn = ({ logComments }: Firm, entry: LogEntry) =>
  logComments.filter(({ entry_id }) => entry_id === entry.id)

/** What is left of the entries that were sent together. */
export const copiedEntries = ({ logEntries }: Firm, { entry_ids }: LogCopy) =>
  inOrder(logEntries.filter(({ id }) => entry_ids.includes(id)))

/** The colleagues whose logs somebody reads without having been sent them. */
export const readTeam = (firm: Firm, me: Person) => teamOf(firm, me).filter(({ id }) => id !== me.id)

/** Whose log, or an entry of it, somebody may see. */
function mayRead(firm: Firm, me: Person) {
  // Both sets are built once and shared by the returned test, so that filtering many entries does
  // not walk through team and copies each time.
  const open = new Set([me, ...readTeam(firm, me)].map(({ id }) => id))
  // A copy opens just the entries it names, not the rest of that person's day.
  const sent = new Set(
    firm.logCopies.flatMap(({ person_id, entry_ids }) => (person_id === me.id ? entry_ids : [])),
  )
  return ({ id, person_id }: LogEntry) => open.has(person_id) || sent.has(id)
}

const deleted = '该日志已被删除'
const hidden = '您无权查看该日志'

const entryOf = ({ logEntries }: Firm, id: unknown) => logEntries.find((entry) => entry.id === Number(id))

/** What was sent to the caller, as far as it is still there. */
const copyOf = (firm: Firm, me: Person, id: unknown) =>
  firm.logCopies.find(
    (copy) => copy.id === Number(id) && copy.person_id === me.id && copiedEntries(firm, copy).length,
  )

/** Why the caller cannot open an entry, or a copy; empty when he can. */
export function whyHidden(
  firm: Firm,
  me: Person,
  { id, at_id }: SentTo<'/api/daily/check_detail_event'>,
): string {
  // When at_id is given, id is not looked at. A copy sent to somebody else gets the same answer as
  // a deleted one, as does a copy whose entries are all gone.
  if (at_id) return copyOf(firm, me, at_id) ? '' : deleted
  const entry = entryOf(firm, id)
  return entry ? (mayRead(firm, me)(entry) ? '' : hidden) : deleted
}

export function readableEntry(firm: Firm, me: Person, id: unknown): LogEntry {
  const reason = whyHidden(firm, me, { id })
  // The assertion holds because, without at_id, an empty reason is given only when the entry was
  // found.
  return reason ? refuse(reason) : entryOf(firm, id)!
}

export const receivedCopy = (firm: Firm, me: Person, id: unknown): LogCopy =>
  copyOf(firm, me, id) ?? refuse(deleted)

export function ownEntry(firm: Firm, me: Person, id: unknown): LogEntry {
  const entry = entryOf(firm, id) ?? refuse(deleted)
  return entry.person_id === me.id ? entry : refuse('只能修改自己的日志')
}

/** Nobody changes what the service has written. */
export function editableEntry(firm: Firm, me: Person, id: unknown): LogEntry {
  // Ownership is checked first, so a colleague's system entry is refused for not being one's own.
  const entry = ownEntry(firm, me, id)
  return entry.is_system ? refuse('系统日志不能修改') : entry
}

/**
 * An entry without hours has an empty span and counts 0 minutes. From 09:00 to 10:30 it counts 90.
 */
const minutesOf = ({ span: [begin, end] }: LogEntry) => (begin ? dayjs(end).diff(begin, 'minute') : 0)

/**
 * Minutes are added up before they are turned into worked time: entries of 90 and 45 minutes are
 * converted once, as 135.
 */
const hoursOf = (entries: LogEntry[]) => workedTime(entries.reduce((sum, entry) => sum + minutesOf(entry), 0))

/**
 * Picks the fields by name, so that others, such as the mobile number, are not sent along.
 */
const face = ({ id, name, avatar, gender }: Person) => ({ id, name, avatar, gender })

/**
 * A comment that answers nobody has no at_admin at all. Only its writer gets the delete flag;
 * being the author of the log is not enough.
 */
const commentRecord = (
  { people }: Firm,
  me: Person,
  { id, person_id, answered_id, content, createtime }: LogComment,
): DailyCommentRecord => ({
  id,
  admin_info: face(rowOf(people, person_id)),
  content,
  create_time: timeText(createtime),
  ...(answered_id && { at_admin: { name: rowOf(people, answered_id).name } }),
  delete: person_id === me.id,
})

export function entryRecord(firm: Firm, me: Person, entry: LogEntry): DailyEntryRecord {
  const { id, desc, type, relate_id, person_id, span, files, is_system, has_fixed_case, createtime } = entry
  const comments = commentsOn(firm, entry)
  // Several copies may hold the same entry for the same person, and the set lists each receiver
  // once.
  const receivers = new Set(copiesOf(firm, entry).map((copy) => copy.person_id))
  return {
    id,
    desc,
    type: type || '',
    relate_id,
    relate_name: relate_id ? rowOf(firm.cases, relate_id).name : '',
    is_custom: has_fixed_case ? 0 : 1,
    start_end_time: span,
    use_hour: hoursOf([entry]),
    attr: files,
    system: is_system ? 1 : 0,
    admin_ids: [...receivers].map((receiver) => colleague(firm, rowOf(firm.people, receiver))),
    admin_info: face(rowOf(firm.people, person_id)),
    comment_count: comments.length,
    dynamic_list: comments.map((comment) => commentRecord(firm, me, comment)),
    create_time: timeText(createtime),
  }
}

export function dayDetail(
  firm: Firm,
  me: Person,
  owner: Person,
  date: string,
  entries: LogEntry[],
): DailyDayDetail {
  // The total covers the entries handed in. For a reader who was sent only part of a day it is
  // therefore the total of that part.
  const hours = hoursOf(entries)
  return {
    name: owner.name,
    date,
    edit: owner.id === me.id,
    total_use_hour: hours === workedTime(0) ? '' : hours,
    list: entries.map((entry) => entryRecord(firm, me, entry)),
  }
}

/** The entries of somebody's day that the caller may see. */
export function readableDay(firm: Firm, me: Person, id: unknown) {
  const { owner, date } = dayOf(firm, id)
  const all = ownEntries(firm, owner).filter((entry) => entry.date === date)
  const entries = all.filter(mayRead(firm, me))
  const isOpen = [me, ...readTeam(firm, me)].includes(owner)
  // The author and those who have him in their team may open an empty day. Others need at least
  // one entry sent to them; the refusal then tells a day with hidden entries from one with none.
  return isOpen || entries.length ? { owner, date, entries } : refuse(all.length ? hidden : deleted)
}

export function isWorkday({ holidays }: Firm, date: string) {
  const { Work } = DayStatus
  // A date listed in holidays overrides the weekday, in both directions. Otherwise Sunday is 0 and
  // Saturday 6, and both leave 0 when divided by 6, whereas Wednesday leaves 3.
  return holidays[date] ? holidays[date] === Work : dayjs(date).day() % 6 > 0
}

function statusOf(firm: Firm, date: string, entries: LogEntry[]): CalendarDay['status'] {
  // The order matters: a day with entries is filled even if it was a holiday, and a day without
  // any counts as missing only once it is over. Dates are compared as text, which works because
  // year, month and day follow each other with leading zeros.
  if (entries.length) return DayStatus.Filled
  if (date < today() && isWorkday(firm, date)) return DayStatus.Missing
  return firm.holidays[date] ?? DayStatus.None
}

/** What the calendar tells of the caller's days. */
export function calendarDays(firm: Firm, me: Person, dates: string[]): CalendarDay[] {
  const days = byDay(ownEntries(firm, me))
  // Every date asked for gets a cell, in the order given, with an empty list where nothing was
  // written.
  return dates.map((date) => {
    const id = dayId(me.id, date)
    const entries = days.get(id) ?? []
    return { id, date, status: statusOf(firm, date, entries), desc_list: entries.map(({ desc }) => desc) }
  })
}

export function dayRecord(firm: Firm, day: CalendarDay, entries: LogEntry[]): DailyDayRecord {
  // Counts distinct values over the whole day. Copies are counted by person, so a colleague who
  // was sent two entries of that day counts as one.
  const count = (of: (entry: LogEntry) => unknown[]) => new Set(entries.flatMap(of)).size
  return {
    ...day,
    use_hour: hoursOf(entries),
    doc_num: count(({ files }) => files),
    dynamic_num: count((entry) => commentsOn(firm, entry)),
    at_num: count((entry) => copiesOf(firm, entry).map(({ person_id }) => person_id)),
  }
}

const noticeOf = (type_code: string, type_name: string, title: string, relate_id: number) => ({
  category: 'personal' as const,
  type_code,
  type_name,
  title,
  relate_id,
})

/** What a colleague is told of what was sent to him. */
export function copyNotice(firm: Firm, { id, entry_ids }: LogCopy) {
  // A single entry is linked by its own id, several by the id of the copy, and the type code says
  // which of the two relate_id holds. The author is read from the first entry, so that one must
  // still exist.
  const [first, ...more] = entry_ids
  const author = rowOf(firm.people, rowOf(firm.logEntries, first).person_id)
  const title = `${author.name}在工作日志中提到了您`
  return more.length
    ? noticeOf('daily_at_admin_detail', '日志提醒', title, id)
    : noticeOf('daily_at_admin', '日志提醒', title, first)
}

/** Whom a comment concerns: who is answered, or the log's author. */
export const listenerOf = ({ logEntries }: Firm, { answered_id, entry_id }: LogComment) =>
  answered_id || rowOf(logEntries, entry_id).person_id

export function commentNotice(firm: Firm, { person_id, answered_id, entry_id }: LogComment) {
  const { name } = rowOf(firm.people, person_id)
  const { person_id: owner, date } = rowOf(firm.logEntries, entry_id)
  // Both notices point to the whole day of the log's owner, not to the single entry, even when the
  // one being told is somebody else.
  return answered_id
    ? noticeOf('daily_reply_comment', '日志评论', `${name}回复了您的评论`, dayId(owner, date))
    : noticeOf('daily_comment', '日志评论', `${name}评论了您的日志`, dayId(owner, date))
}
