/*
 * Drives the schedule calls through $api against a local service and checks what the calendar then
 * shows. beforeEach starts a new service, signs in and empties the calendar, so no test sees
 * another's schedules. A typical test writes with add, addCourt or editAll and reads back with
 * titlesOn or a detail call, naming days by their distance from Monday 2030-05-06. The two
 * reminder tests at the end count from the present clock instead, because a reminder falls due
 * against it.
 */
import dayjs from 'dayjs'
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import type { ChangedOccurrence, SentNormalSchedule } from '@/api/schedule-record'
import raiseReminders from '../actions/510-reminder.ts'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
  // Each test begins with an empty calendar.
  service.firm.schedules.length = 0
})

const [me, colleague, other] = [1001, 1009, 1010]
const thisCase = 5001
const day = (distance: number) => dayjs('2030-05-06').add(distance, 'day').format('YYYY-MM-DD')

const { schedule: api } = $api

/**
 * Without a form this is a single meeting from 09:00 to 10:00 on day 0. Whatever form holds wins,
 * as it is spread last. The id is read from the end of the stored list, where a new schedule is
 * put.
 */
async function add(form = {}) {
  const sent = { title: '例会', type: 2, duration_set: 60, repeat_set: 0, admin_ids: [me, colleague] }
  await answerOf(api.addNormalApp({ ...sent, start_time: `${day(0)} 09:00`, ...form }))
  return service.firm.schedules.at(-1)!.id
}
/**
 * Unlike add, this gives back the answer and not an id, so the tests that need the id take it from
 * the stored schedules.
 */
const addCourt = (form = {}) =>
  answerOf(
    api.addCourtApp({
      relate_id: thisCase,
      start_time: `${day(0)} 09:00`,
      duration_set: 60,
      admin_ids: [me],
      ...form,
    }),
  )

const listOn = async (date: string) =>
  (await answerOf(api.getListForApp({ category: 0, date, page: 1 }))).rows
/**
 * Each day's titles are joined into one text, so '' stands for an empty day. Promise.all keeps the
 * order of the distances, whichever list arrives first.
 */
const titlesOn = async (...distances: number[]) =>
  Promise.all(distances.map(async (each) => (await listOn(day(each))).map(({ title }) => title).join()))

test.each([
  ['daily', 1, { repeat_set: 1 }],
  ['weekly', 7, { repeat_set: 2 }],
])('a %s schedule falls on its days only, and one occurrence is finished alone', async (_, step, form) => {
  const id = await add(form)
  // The day before the start proves that nothing repeats backwards, and step + 1 tells the rules
  // apart: for the weekly one the days are -7, 0, 7, 8 and 35, of which day 8 must be empty.
  const days = [-step, 0, step, step + 1, 5 * step]
  expect(await titlesOn(...days)).toEqual(['', '例会', '例会', step === 1 ? '例会' : '', '例会'])
  await answerOf(api.setStatus({ id, date: day(step), status: 2 }))
  // Day 0 keeps status 1 while the occurrence at step has 2, so a status belongs to one date and
  // not to the whole series.
  const statuses = await Promise.all([0, step].map(async (each) => (await listOn(day(each)))[0].status))
  expect(statuses).toEqual([1, 2])
})

test('what repeats stands on each day that it lasts, where it is finished and deleted as one', async () => {
  // Each occurrence covers two days: 0 and 1, then 7 and 8, then 14 and 15.
  const days = { is_all_day: 1, start_time: day(0), end_time: day(1), duration_set: 0 } as const
  const id = await add({ ...days, repeat_set: 2 })
  expect(await titlesOn(-1, 0, 1, 2, 7, 8, 9)).toEqual(['', '例会', '例会', '', '例会', '例会', ''])
  const marks = await answerOf(
    api.getMonthTypeListApp({ tab_type: 'my', start_time: day(7), end_time: day(9) }),
  )
  expect(marks.map(({ type }) => type.length)).toEqual([1, 1, 0])
  // Day 8 is the second day of the occurrence that begins on day 7. Naming it must reach the whole
  // occurrence, so day 7 reads as finished and the deletion below empties both days.
  await answerOf(api.setStatus({ id, date: day(8), status: 2 }))
  expect((await listOn(day(7)))[0].status).toBe(2)
  await answerOf(api.del({ id, date: day(8), repeat_opereate_set: 0 }))
  expect(await titlesOn(0, 1, 7, 8, 14, 15)).toEqual(['例会', '例会', '', '', '例会', '例会'])
})

test('a night shift that is taken out leaves its day empty, though the night before reaches into it', async () => {
  // 480 minutes from 22:00 end at 06:00, so the shift of day 2 still covers the early hours of day
  // 3. Once the shift of day 3 is deleted, that remainder must not fill the day again.
  const id = await add({ repeat_set: 1, start_time: `${day(0)} 22:00`, duration_set: 480 })
  await answerOf(api.del({ id, date: day(3), repeat_opereate_set: 0 }))
  expect(await titlesOn(2, 3, 4)).toEqual(['例会', '', '例会'])
})

test('whoever comes to a meeting reads on which days it repeats, however much of it is cancelled', async () => {
  // Takes the colleague's newest notification and drops the part before the first '，', which
  // leaves the time and, for a series, the weekday.
  const news = () =>
    service.firm.notifications
      .findLast(({ person_id }) => person_id === colleague)!
      .title.split('，')
      .slice(1)
  const id = await add({ repeat_set: 2 })
  expect(news()).toEqual(['时间：2030-05-06 09:00起', '每周一'])
  // The three deletions act on the same series, so their order counts: first 05-20 alone, then
  // 05-27 and what follows, then all that is left. For the last scope the date sent is day 7, yet
  // the news names the start of the series, 05-06.
  for (const [scope, told] of [
    [0, ['时间：2030-05-20 09:00']],
    [1, ['时间：2030-05-27 09:00起', '每周一']],
    [2, ['时间：2030-05-06 09:00起', '每周一']],
  ] as const) {
    await answerOf(api.del({ id, date: day(scope === 2 ? 7 : 14 + 7 * scope), repeat_opereate_set: scope }))
    expect(news()).toEqual(told)
  }
})

test('a monthly schedule skips the months that lack its day', async () => {
  // June has no 31st and must stay empty, without the meeting sliding to the 30th or to July 1;
  // July and August have the day again.
  await add({ repeat_set: 3, start_time: '2030-05-31 09:00' })
  const dates = ['2030-06-30', '2030-07-31', '2030-08-31']
  expect(await Promise.all(dates.map(async (date) => (await listOn(date)).length))).toEqual([0, 1, 1])
})

test.each([
  ['this one', 0, ['例会', '', '例会'], ['例会', '改', '例会']],
  ['this one and later ones', 1, ['例会', '', ''], ['例会', '改', '改']],
  ['all', 2, ['', '', ''], ['改', '改', '改']],
])('deleting and editing %s leaves the other occurrences alone', async (_, scope, deleted, edited) => {
  const daily = { repeat_set: 1, duration_set: 60, type: 2, admin_ids: [me] }
  const which = { date: day(3), repeat_opereate_set: scope }
  const id = await add(daily)
  // The date in which says which occurrence is meant, while start_time says where it goes: the
  // same day, but at 15:00.
  const changed = { ...daily, ...which, id, title: '改', start_time: `${day(3)} 15:00` }
  const saved = await answerOf(api.editNormalApp(changed))
  expect(await titlesOn(2, 3, 4)).toEqual(edited)
  expect(saved.date).toBe(day(3))
  // The answer to an edit carries the id and date under which the occurrence is found from now on,
  // so it can be passed on to the detail call as it is. The end of 16:00 follows from the 60
  // minutes.
  expect(await answerOf(api.detailNormalForApp(saved))).toMatchObject({
    title: '改',
    start_time: `${day(3)} 15:00`,
    end_time: `${day(3)} 16:00`,
  })

  // The second half needs an untouched series, as the edit has already changed the first one.
  service.firm.schedules.length = 0
  await answerOf(api.del({ id: await add(daily), ...which }))
  expect(await titlesOn(2, 3, 4)).toEqual(deleted)
})

const weekly = { repeat_set: 2, duration_set: 60, type: 2, admin_ids: [me], title: '例会' }
type Change = Partial<SentNormalSchedule & ChangedOccurrence> & { start_time: string }
/**
 * The scope is 2 unless form overrides it, which is how a later test edits one occurrence alone.
 * from is the day of the occurrence that is edited, and form.start_time the moment it moves to.
 */
const editAll = (id: number, from: number, form: Change) =>
  answerOf(api.editNormalApp({ ...weekly, id, date: day(from), repeat_opereate_set: 2, ...form }))

test.each([
  ['weekly to monthly', 2, 3, day(7), ['2030-05-06', '2030-05-13', '2030-05-20', '2030-06-13']],
  ['daily to weekly', 1, 2, day(2), ['2030-05-06', '2030-05-08', '2030-05-13', '2030-05-15']],
])('a rule changed from %s holds from the edited day on', async (_, before, after, edited, dates) => {
  // Dates before the edited day keep the old rule. From weekly to monthly on 05-13, the meeting of
  // 05-06 stays, 05-20 falls away and 06-13 is new. From daily to weekly on 05-08, 05-13 falls
  // away and 05-15 stays.
  const id = await add({ ...weekly, repeat_set: before })
  const form = { repeat_set: after, start_time: `${edited} 09:00` }
  const saved = await answerOf(
    api.editNormalApp({ ...weekly, ...form, id, date: edited, repeat_opereate_set: 2 }),
  )
  expect(await answerOf(api.detailNormalForApp(saved))).toMatchObject({ date: edited, repeat_set: after })
  const counts = await Promise.all(dates.map(async (date) => (await listOn(date)).length))
  expect(counts).toEqual([1, 1, 0, 1])
})

test('occurrences that move together keep what is their own', async () => {
  const id = await add(weekly)
  await answerOf(api.setStatus({ id, date: day(7), status: 2 }))
  await answerOf(api.del({ id, date: day(14), repeat_opereate_set: 0 }))
  // Moving day 21 to day 22 shifts the whole series by one day: 0 to 1, and 7 to 8 with its
  // finished status. The deleted day 14 becomes day 15 and must not come back.
  await editAll(id, 21, { start_time: `${day(22)} 10:00` })
  expect(await titlesOn(0, 1, 7, 8, 14, 15, 21, 22)).toEqual(['', '例会', '', '例会', '', '', '', '例会'])
  expect((await listOn(day(8)))[0].status).toBe(2)
})

test('a long move of a monthly schedule still falls on the chosen day', async () => {
  const id = await add({ ...weekly, repeat_set: 3 })
  // Day 31 is 06-06, the second monthly occurrence. It moves by more than a month, and the answer
  // must still name 07-20, the day that was asked for.
  const saved = await editAll(id, 31, { repeat_set: 3, start_time: '2030-07-20 09:00' })
  expect(await answerOf(api.detailNormalForApp(saved))).toMatchObject({ date: '2030-07-20' })
})

test('an occurrence that is edited alone stays finished, with what was written about it', async () => {
  const id = await add(weekly)
  await answerOf(api.setStatus({ id, date: day(7), status: 2 }))
  await answerOf(api.addDynamic({ id, content: '已备好材料' }))
  // With scope 0 only day 7 is edited. The log is then read under saved.id, since the id in the
  // answer is the one that counts after an edit.
  const saved = await editAll(id, 7, {
    repeat_opereate_set: 0,
    title: '周例会',
    start_time: `${day(7)} 09:00`,
  })
  expect(await answerOf(api.detailNormalForApp(saved))).toMatchObject({ title: '周例会', status: 2 })
  const { rows } = await answerOf(api.getDynamicLogListForApp({ id: saved.id, page: 1 }))
  expect(JSON.stringify(rows)).toContain('已备好材料')
})

test('what was deleted says so, and the old day of a moved court session still finds it', async () => {
  await addCourt()
  const [{ id }] = service.firm.schedules
  const moved = { id, relate_id: thisCase, admin_ids: [me], start_time: `${day(4)} 10:00`, duration_set: 60 }
  await answerOf(api.editCourtApp(moved))
  // The session now stands on day 4, but the old date is still accepted, here and in the deletion
  // below, and leads to the session where it is now.
  const detail = answerOf(api.detailCourtForApp({ id, date: day(0) }))
  expect(await detail).toMatchObject({ date: day(4), current_step_text: expect.stringMatching(/./) })
  await answerOf(api.del({ id, date: day(0) }))
  await expect(answerOf(api.detailCourtForApp({ id }))).rejects.toMatchObject({ msg: '已删除' })
})

test.each([
  ['beside it', { start_time: `${day(0)} 10:00` }, [false, false, 0]],
  ['within it', { start_time: `${day(0)} 09:30` }, [true, false, 1]],
  ['on the whole day', { is_all_day: 1, start_time: day(0), end_time: day(0) }, [true, false, 1]],
  [
    'up to a chosen end',
    { start_time: `${day(0)} 08:00`, end_time: `${day(0)} 09:01`, duration_set: 0 },
    [true, false, 1],
  ],
  ['at the time of a colleague’s meeting', { start_time: `${day(1)} 09:30` }, [true, true, 0]],
])('finds what clashes with a schedule %s', async (_, span, [time_clash, not_court_clash, count]) => {
  // The court session takes 09:00 to 10:00 on day 0 and the colleague's meeting the same hour on
  // day 1. Ends are exclusive, so 10:00 does not clash, while a schedule that lasts until 09:01
  // does.
  await addCourt()
  await add({ start_time: `${day(1)} 09:00`, admin_ids: [colleague] })
  const admin_ids = [me, colleague, other]
  // span is spread last, so a chosen end comes with duration_set 0. The whole-day case keeps the
  // 60, yet must clash with 09:00, so is_all_day outweighs the duration.
  const clash = await answerOf(api.checkTimeClash({ duration_set: 60, admin_ids, ...span }))
  expect(clash).toEqual({ time_clash, not_court_clash, court_clash: { name: count ? '沈亦舟' : '', count } })
})

test('what repeats over midnight clashes on the next day, too', async () => {
  // Each night lasts from 23:00 to 02:00. On day 3 the half hour from 01:00 meets the night
  // before, and the one from 02:00 begins just as it ends.
  await add({ repeat_set: 1, start_time: `${day(0)} 23:00`, duration_set: 180 })
  const clashAt = async (time: string) =>
    (
      await answerOf(
        api.checkTimeClash({ start_time: `${day(3)} ${time}`, duration_set: 30, admin_ids: [me] }),
      )
    ).time_clash
  expect([await clashAt('01:00'), await clashAt('02:00')]).toEqual([true, false])
})

test('a court session does not clash with itself, and who is in court is left out of other schedules', async () => {
  await addCourt()
  const [{ id }] = service.firm.schedules
  const span = { start_time: `${day(0)} 09:30`, duration_set: 60, admin_ids: [me] }
  // Passing the id leaves that schedule out of the comparison; otherwise a session could not be
  // edited without clashing with its own old time.
  expect((await answerOf(api.checkTimeClash({ id, ...span }))).time_clash).toBe(false)
  await add({ ...span, admin_ids: [me, other] })
  // Whoever is in court at that time is dropped from the new schedule without an error. The call
  // below fails because nobody would remain.
  expect(service.firm.schedules.at(-1)!.admin_ids).toEqual([other])
  await expect(add(span)).rejects.toMatchObject({ failure: null })
})

test('whoever has left the firm keeps his place in a schedule that is changed', async () => {
  const id = await add()
  service.firm.accounts = service.firm.accounts.filter(({ mobile }) => mobile !== '13800000009')
  // The colleague has no account any more, but his id must survive in admin_ids, even though it is
  // sent again with the change.
  await editAll(id, 0, { start_time: `${day(1)} 09:00`, admin_ids: [me, colleague] })
  expect(service.firm.schedules).toMatchObject([{ admin_ids: [me, colleague] }])
})

test('a meeting whose maker has left is changed by whoever takes part', async () => {
  await signIn('13800000009')
  const id = await add({ repeat_set: 2 })
  await signIn()
  // Taking part is not enough while the maker has an account. Once that is gone, edit and delete
  // turn true for a participant.
  await expect(answerOf(api.del({ id }))).rejects.toThrow('您无权修改')
  service.firm.accounts = service.firm.accounts.filter(({ mobile }) => mobile !== '13800000009')
  expect(await answerOf(api.detailNormalForApp({ id }))).toMatchObject({ edit: true, delete: true })
  await answerOf(api.del({ id }))
  expect(service.firm.schedules).toEqual([])
})

test('a schedule opens for whoever has got its card', async () => {
  const id = await add({ admin_ids: [me] })
  const card = { data: 'schedule', description: '[日程]', extension: JSON.stringify({ id }) }
  const letter = { conversationType: 'GROUP', type: 'TIMCustomElem', payload: card } as const
  const look = () => answerOf(api.detailNormalForApp({ id }))
  await signIn('13800000009')
  service.messaging.post({ ...letter, from: String(colleague), to: '8401' })
  // A card counts only if it comes from someone who may see the schedule himself: the colleague's
  // own card opens nothing, mine does. Even then he may look but not change.
  await expect(look()).rejects.toThrow('无权查看')
  service.messaging.post({ ...letter, from: String(me), to: '8401' })
  expect(await look()).toMatchObject({ title: '例会', edit: false })
  await expect(answerOf(api.del({ id }))).rejects.toThrow('您无权修改')
})

test('reminders follow the nodes of each occurrence until they are silenced', async () => {
  // Digits in a dayjs format stand for themselves, so this is 09:00 two days from now, and even
  // the reminder one hour earlier is still to come.
  const start_time = dayjs().add(2, 'day').format('YYYY-MM-DD 09:00')
  const remind_nodes = [
    { type: 1, value: 60 },
    { type: 1, value: 0 },
  ]
  await add({ repeat_set: 2, start_time, remind_nodes })
  const page = { page: 1, page_size: 99 }
  const reminders = async () => (await answerOf(api.getRemindListForApp(page))).rows
  const rows = await reminders()
  expect(rows.length).toBeGreaterThan(7)
  expect(rows.slice(0, 2).map(({ remind_time }) => remind_time.slice(11))).toEqual(['08:00', '09:00'])

  const [{ id, remind_admin_id, date }] = rows
  await answerOf(api.doNotRemindAgain({ id, remind_admin_id, date, repeat_opereate_set: 0 }))
  // Each occurrence has two nodes, so silencing one takes away two rows; scope 2 silences the rest
  // of the series.
  expect((await reminders()).length).toBe(rows.length - 2)
  await answerOf(api.doNotRemindAgain({ id, remind_admin_id, date, repeat_opereate_set: 2 }))
  expect(await reminders()).toEqual([])
})

test('a reminder that falls due comes as a card until it is read', async () => {
  const start_time = dayjs().add(30, 'minute').format('YYYY-MM-DD HH:mm')
  // A node 30 minutes before a start that is 30 minutes away falls due at once, as the format
  // drops the seconds.
  const id = await add({ start_time, remind_nodes: [{ type: 1, value: 30 }] })
  service.firm.schedules[0].quiet_until -= 3600
  const cards = async () => (await answerOf(api.getUnreadList())).map((card) => card.id)
  expect(await cards()).toEqual([id])
  const [{ date, remind_record_id }] = await answerOf(api.getUnreadList())
  await answerOf(api.setRead({ id, date, remind_record_id }))
  expect(await cards()).toEqual([])
  // Running the action puts the same card among the unread ones again, although it was read
  // before.
  raiseReminders.run(service, { kind: 'schedules' })
  expect(await cards()).toEqual([id])
})
