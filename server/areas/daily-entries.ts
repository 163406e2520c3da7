/*
 * Writes, changes and deletes the caller's own work log entries. Adding and editing take the same
 * path: checkedEntry turns the form into stored fields or refuses it, then clashOf compares the
 * span with the caller's other entries. A clash is no error but an ordinary answer with repeat 1
 * and a proposed start, and nothing is stored then. Whatever is deleted also disappears from the
 * comments and copies that point to it.
 */
import dayjs from 'dayjs'
import type { DailySaved } from '../../src/api/daily-record.ts'
import { refuse } from '../answer.ts'
import { listOf, nextId, rowOf, textOf, type SentTo, type Calls } from '../area.ts'
import type { Firm } from '../firm.ts'
import { openCase } from '../rules/cases.ts'
import { dayId, dayOf, editableEntry, ownEntries } from '../rules/work-logs.ts'
import type { Person } from '../records/people.ts'
import type { LogEntry } from '../records/work-logs.ts'

const longest = 500

/** What the form sends, as it is stored. */
function checkedEntry(
  firm: Firm,
  me: Person,
  body: SentTo<'/api/daily/add' | '/api/daily/edit'>,
  date: string,
  former?: LogEntry,
) {
  const desc = textOf(body.desc)
  if (!desc) refuse('日志描述不能为空')
  if (desc.length > longest) refuse(`日志描述最多${longest}个字`)
  const span = listOf(body.start_end_time).map(String)
  const [begin = '', end = ''] = span
  // The times are compared as text, which works because both must begin with the same date. With
  // 13:00 as begin and 12:30 as end the order fails and the span is refused; equal times pass.
  const isSound = span.every((time) => dayjs(time).isValid() && time.startsWith(date)) && begin <= end
  if (!isSound) refuse('时间段须在日志当天之内')
  // An entry with a fixed case keeps it, whatever the form sends. Otherwise a missing or
  // unreadable number becomes 0, which stands for no case.
  const relate_id = former?.has_fixed_case ? former.relate_id : Number(body.relate_id) || 0
  // The case is looked up just when it differs from the former one, so an edit that leaves it
  // alone doesn't depend on the case still being open to the caller.
  if (relate_id && relate_id !== former?.relate_id) openCase(firm, me, relate_id)
  const files = listOf(body.attr_ids).map((id) => rowOf(firm.files, id))
  return { desc, type: Number(body.type) || 0, relate_id, span, files }
}

/** The answer to a span that meets another entry's. */
function clashOf(firm: Firm, me: Person, [begin, end]: string[], former?: LogEntry): DailySaved | undefined {
  // Two spans meet when each begins before the other ends, so one may start at the minute another
  // stops. Of the entries met, the latest end is proposed: with 09:00–10:00 and 10:00–11:30
  // stored, 09:30–10:30 meets both and gets 11:30. The entry being edited is left out, or it would
  // clash with itself.
  const latest = ownEntries(firm, me)
    .filter(({ span, id }) => span[0] < end && span[1] > begin && id !== former?.id)
    .map(({ span }) => span[1])
    .toSorted()
    .at(-1)
  return latest
    ? { repeat: 1, start_time: latest, msg: '该时间段已有日志，已为您调整时间，请确认后重新保存' }
    : undefined
}

/**
 * The answer for a stored entry; repeat 0 tells it from a clash.
 */
const saved: DailySaved = { repeat: 0, start_time: '', msg: '' }

export const calls: Calls = {
  '/api/daily/lately_event_daily': (_, { firm, me }) => ({
    type:
      firm.logEntries.findLast(({ person_id, is_system }) => person_id === me.id && !is_system)?.type || '',
  }),
  '/api/daily/add'(body, { firm, me }) {
    // The id sent here names a person's day and not an entry, as none exists yet. The owner is
    // compared with the caller as an object, so both must come from the same stored rows.
    const { owner, date } = dayOf(firm, body.id)
    if (owner !== me) refuse('只能填写自己的日志')
    // Text in this form sorts like the dates themselves; today still passes.
    if (date > dayjs().format('YYYY-MM-DD')) refuse('仅可填写过往及当日日志')
    const entry = checkedEntry(firm, me, body, date)
    const clash = clashOf(firm, me, entry.span)
    if (clash) return clash
    firm.logEntries.push({
      id: nextId(),
      person_id: me.id,
      date,
      is_system: false,
      has_fixed_case: false,
      createtime: dayjs().unix(),
      ...entry,
    })
    // Whoever has read the day would miss what it has now.
    for (const days of firm.readLogDays.values()) days.delete(dayId(me.id, date))
    return saved
  },
  '/api/daily/edit'(body, { firm, me }) {
    // Here the id is an entry's. The date is taken from the stored entry, so an edit can't move it
    // to another day.
    const former = editableEntry(firm, me, body.id)
    const entry = checkedEntry(firm, me, body, former.date, former)
    const clash = clashOf(firm, me, entry.span, former)
    if (clash) return clash
    // checkedEntry returns neither id, person, date nor creation time, so those survive the edit.
    Object.assign(former, entry)
    return saved
  },
  '/api/daily/del'({ ids }, { firm, me }) {
    // Every id is checked before the first list is changed, so a refusal halfway leaves the log
    // whole.
    const gone = new Set(listOf(ids).map((id) => editableEntry(firm, me, id).id))
    firm.logEntries = firm.logEntries.filter(({ id }) => !gone.has(id))
    firm.logComments = firm.logComments.filter(({ entry_id }) => !gone.has(entry_id))
    // A copy of entries 1 and 2 lives on with 2 when 1 is deleted; the next line drops copies that
    // have none left.
    for (const copy of firm.logCopies) copy.entry_ids = copy.entry_ids.filter((id) => !gone.has(id))
    firm.logCopies = firm.logCopies.filter(({ entry_ids }) => entry_ids.length)
  },
}
