/*
 * Answers the reading side of work logs: the calendar, the lists of own, team and copied logs, and
 * the details behind them. Team days and received copies are both brought into one shape by
 * sharedLog, so that listed can filter, sort and page them alike. Opening a detail also records
 * that it was read. For a day the mark is kept per reader in firm.readLogDays, for a copy in its
 * own is_read, and the lists use these marks to find what is unread.
 */
import dayjs from 'dayjs'
import { DayStatus, type DailyColleagueDayRecord } from '../../src/api/daily-record.ts'
import { refuse } from '../answer.ts'
import { listOf, numbersOf, paged, rowOf, textOf, type SentTo, type Calls } from '../area.ts'
import type { Firm } from '../firm.ts'
import { daysFrom } from '../rules/schedules.ts'
import {
  byDay,
  calendarDays,
  copiedEntries,
  dayDetail,
  dayRecord,
  entryRecord,
  ownEntries,
  readableDay,
  readableEntry,
  readTeam,
  receivedCopy,
  whyHidden,
} from '../rules/work-logs.ts'
import type { LogEntry } from '../records/work-logs.ts'

/**
 * Just the first seven characters count, so a full date works as well as a month. The result is
 * the first day of that month.
 */
function monthOf({ month }: SentTo<'/api/daily/get_status_info' | '/api/daily/get_my_list_for_app'>) {
  const first = dayjs(`${String(month).slice(0, 7)}-01`)
  return first.isValid() ? first : refuse('月份有误')
}

/**
 * A day fits when at least one of its entries has a chosen type. Without a choice every day fits,
 * even one with no entries; with a choice, an empty day falls out.
 */
const hasType = (
  {
    type: types,
  }: SentTo<
    | '/api/daily/get_team_daily_list_app'
    | '/api/daily/get_at_daily_list_app'
    | '/api/daily/get_my_list_for_app'
  >,
  entries: LogEntry[],
) => {
  const wanted = numbersOf(types)
  return !wanted.length || entries.some(({ type }) => wanted.includes(type))
}

/**
 * The row is what the client gets. The entries stay beside it for the type filter and are left
 * behind when the page is made.
 */
interface Shared {
  row: DailyColleagueDayRecord
  entries: LogEntry[]
}

function sharedLog(
  firm: Firm,
  id: number,
  entries: LogEntry[],
  is_read: boolean,
  desc: string | string[],
): Shared {
  // The first entry names the person and the date for the whole row, so the list must not be
  // empty. The id is a day's for team logs and a copy's for received ones.
  const [{ person_id, date }] = entries
  const { name, gender } = rowOf(firm.people, person_id)
  return { row: { id, date, name, gender, event_count: entries.length, is_read, desc }, entries }
}

/** Colleagues' logs as the lists show them, the newest first. */
function listed(
  logs: Shared[],
  body: SentTo<'/api/daily/get_team_daily_list_app' | '/api/daily/get_at_daily_list_app'>,
) {
  const { search, is_read, start_end_time } = body
  // Without a range the bounds are '' and '~', which sort before and after every date written in
  // digits, so no day is cut off.
  const [from = '', to = '~'] = listOf(start_end_time).map(String)
  const wanted = textOf(search)
  // is_read 2 asks for unread logs; with another value or none, read ones are shown too.
  const found = logs.filter(
    ({ row, entries }) =>
      row.name.includes(wanted) &&
      (Number(is_read) !== 2 || !row.is_read) &&
      row.date >= from &&
      row.date <= to &&
      hasType(body, entries),
  )
  // The dates are compared the other way round to put the newest first. Logs of the same day keep
  // the order in which they came.
  return paged(
    found.toSorted((one, other) => other.row.date.localeCompare(one.row.date)),
    body,
    ({ row }) => row,
  )
}

export const calls: Calls = {
  '/api/daily/get_status_info'(body, { firm, me }) {
    const first = monthOf(body)
    const before = first.subtract(1, 'month')
    // The calendar covers three months, from the first day of the month before to the last of the
    // month after. For March of a common year that is 28 + 31 + 30, or 89 days.
    const list = calendarDays(
      firm,
      me,
      daysFrom(before.format('YYYY-MM-DD'), first.add(2, 'month').diff(before, 'day')),
    )
    // The list reaches beyond the month asked for, so the totals count just the days whose date
    // begins with it.
    const count = (status: number) =>
      list.filter((day) => day.status === status && day.date.startsWith(first.format('YYYY-MM'))).length
    return { write_day: count(DayStatus.Filled), unwrite_day: count(DayStatus.Missing), list }
  },
  '/api/daily/get_my_list_for_app'(body, { firm, me }) {
    const first = monthOf(body)
    const today = dayjs().format('YYYY-MM-DD')
    const days = byDay(ownEntries(firm, me))
    // Days still to come are left out, and the rest is turned round so that the latest leads.
    const dates = daysFrom(first.format('YYYY-MM-DD'), first.daysInMonth()).filter((date) => date <= today)
    // Days without entries stay in the list with an empty array, so that gaps in the log can be
    // seen.
    const rows = calendarDays(firm, me, dates.toReversed()).map((day) => ({
      day,
      entries: days.get(day.id) ?? [],
    }))
    return paged(
      rows.filter(({ entries }) => hasType(body, entries)),
      body,
      ({ day, entries }) => dayRecord(firm, day, entries),
    )
  },
  '/api/daily/get_team_daily_list_app'(body, { firm, me }) {
    const read = firm.readLogDays.get(me.id)
    // byDay gives a map from day id to entries; spreading it makes pairs, and flatMap joins those
    // of all team members into one list.
    const logs = readTeam(firm, me).flatMap((mate) => [...byDay(ownEntries(firm, mate))])
    return listed(
      logs.map(([id, entries]) =>
        sharedLog(
          firm,
          id,
          entries,
          !!read?.has(id),
          entries.map(({ desc }) => desc),
        ),
      ),
      body,
    )
  },
  '/api/daily/get_at_daily_list_app'(body, { firm, me }) {
    // Copies whose entries can't be found any more are dropped here, because sharedLog reads the
    // first entry.
    const logs = firm.logCopies
      .filter(({ person_id }) => person_id === me.id)
      .map((copy) => ({ copy, entries: copiedEntries(firm, copy) }))
      .filter(({ entries }) => entries.length)
    return listed(
      logs.map(({ copy: { id, is_read }, entries }) =>
        sharedLog(firm, id, entries, is_read, entries.map(({ desc }) => desc).join('；')),
      ),
      body,
    )
  },

  '/api/daily/detail_app'({ id }, { firm, me }) {
    // The day is looked up before it is marked, so a refused request leaves no read mark.
    const { owner, date, entries } = readableDay(firm, me, id)
    // The reader's set is made on his first visit. Ids go in as numbers, since a set would not
    // find '5' when asked for 5.
    firm.readLogDays.set(me.id, (firm.readLogDays.get(me.id) ?? new Set()).add(Number(id)))
    return dayDetail(firm, me, owner, date, entries)
  },
  '/api/daily/detail_at_app'({ id }, { firm, me }) {
    const copy = receivedCopy(firm, me, id)
    copy.is_read = true
    const entries = copiedEntries(firm, copy)
    return dayDetail(firm, me, rowOf(firm.people, entries[0].person_id), entries[0].date, entries)
  },
  '/api/daily/event_detail_app'({ id }, { firm, me }) {
    const entry = readableEntry(firm, me, id)
    // An array turned into text joins its ids with commas: [5] gives '5' and matches entry 5,
    // while [5, 6] gives '5,6' and doesn't. So reading one entry marks copies of it alone, and a
    // copy of several is marked when it is opened itself.
    const copies = firm.logCopies.filter(
      ({ person_id, entry_ids }) => person_id === me.id && String(entry_ids) === String(id),
    )
    for (const copy of copies) copy.is_read = true
    return entryRecord(firm, me, entry)
  },
  '/api/daily/check_detail_event'(body, { firm, me }) {
    // An empty message means that nothing hides the entry, so view is simply its negation.
    const msg = whyHidden(firm, me, body)
    return { view: !msg, msg }
  },
}
