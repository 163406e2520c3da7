/*
 * Checks work logs from end to end: the client's API calls run against a fresh local service, and
 * the tests also look into its stored rows. Signing in again in the middle of a test changes the
 * reader, so one test can write as the author and read as a partner or a stranger. Entries are
 * made with one helper on one fixed day, which keeps spans and totals easy to work out.
 */
import dayjs from 'dayjs'
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import { dayId } from '../rules/work-logs.ts'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

let service: Service
beforeEach(async () => {
  // A new service for each test keeps rows, read marks and notices of one test out of the next.
  service = startLocalEdition()
  await signIn()
  // Each test begins with empty logs.
  for (const rows of [service.firm.logEntries, service.firm.logCopies, service.firm.logComments])
    rows.length = 0
})

/**
 * The first is the person whom signIn without a number signs in. The second owns a day that he may
 * not write to, and the third receives copies.
 */
const [me, mate, stranger] = [1001, 1009, 1019]
const { daily: api } = $api
/**
 * The tenth of last month exists in every month and is past on whatever day the tests run, so the
 * refusal of future days can't get in the way.
 */
const day = dayjs().subtract(1, 'month').date(10).format('YYYY-MM-DD')

/**
 * Clock times are put on the fixed day. What is in more comes last and can replace the description
 * or even the day's id.
 */
const add = (begin: string, end: string, more = {}) =>
  answerOf(
    api.addDaily({
      id: dayId(me, day),
      desc: '起草代理词',
      type: 3,
      start_end_time: [`${day} ${begin}`, `${day} ${end}`],
      ...more,
    }),
  )

test('a span that meets another entry is put behind the last one in the way', async () => {
  await add('09:00', '10:00')
  await add('10:00', '11:30')
  // This span starts exactly where the second ends, and touching is no clash.
  expect(await add('11:30', '12:00')).toMatchObject({ repeat: 0 })
  // It meets the first two entries, which end at 10:00 and 11:30. The third, ending at 12:00, is
  // not met, so 11:30 is proposed.
  expect(await add('09:30', '10:30')).toMatchObject({ repeat: 1, start_time: `${day} 11:30` })
  // The clash above has stored nothing, so three of the four attempts remain.
  expect(service.firm.logEntries).toHaveLength(3)
  const { id } = service.firm.logEntries[0]
  // The new span covers part of the entry's own old one, which must not count, and ends before the
  // next begins at 10:00.
  const moved = { id, desc: '改', start_end_time: [`${day} 08:30`, `${day} 09:40`] }
  expect(await answerOf(api.editDaily(moved))).toMatchObject({ repeat: 0 })
  await expect(add('23:00', '23:30', { id: dayId(mate, day) })).rejects.toThrow('只能填写自己的日志')
  await expect(add('13:00', '12:30')).rejects.toThrow('时间段须在日志当天之内')
})

test('a partner reads the whole day, and others what was copied to them', async () => {
  await add('09:00', '10:30')
  await add('11:00', '12:05', { desc: '阅卷' })
  const [first] = service.firm.logEntries
  const id = dayId(me, day)
  const month = await answerOf(api.getMyList({ month: day.slice(0, 7), page: 1, page_size: 31, type: [3] }))
  // Hours and minutes stand around the point, not a decimal fraction: 90 and 65 minutes make 155,
  // which is 2 hours 35.
  expect(month.rows.map(({ use_hour }) => use_hour)).toEqual(['2.35'])
  await answerOf(api.addAtDaily({ ids: [first.id], admin_ids: [stranger] }))
  // The second entry is addressed by the first one's id plus one, which relies on ids being given
  // out in sequence.
  await answerOf(api.addAtDaily({ ids: [first.id, first.id + 1], admin_ids: [stranger] }))

  await signIn('13800000007')
  const unread = async () => (await answerOf(api.getTeamDailyListApp({ is_read: 2, page: 1 }))).rows
  expect(await unread()).toMatchObject([{ id, event_count: 2, name: '沈亦舟' }])
  expect((await answerOf(api.getDetail({ id }))).total_use_hour).toBe('2.35')
  // Opening the day has marked it as read for this reader, so the unread list is empty now.
  expect(await unread()).toEqual([])

  await signIn('13800000019')
  // One notice for each copy, in the order sent: a copy of one entry and a copy of two differ in
  // their type code.
  const told = service.firm.notifications.filter(({ person_id }) => person_id === stranger).slice(-2)
  expect(told.map(({ type_code }) => type_code)).toEqual(['daily_at_admin', 'daily_at_admin_detail'])
  expect((await answerOf(api.getDetailAtApp({ id: told[1].relate_id }))).list).toHaveLength(2)
  // Taking away the later copy leaves the one with the first entry alone. The stranger's view of
  // the day must shrink to that entry, and the lost copy's id must answer as deleted.
  const { logCopies } = service.firm
  logCopies.pop()
  expect((await answerOf(api.getDetail({ id }))).list.map(({ desc }) => desc)).toEqual(['起草代理词'])
  const check = (ids: { id?: number; at_id?: number }) => answerOf(api.checkDetailEvent(ids))
  expect(await check({ id: first.id })).toMatchObject({ view: true })
  expect(await check({ id: first.id + 1 })).toEqual({ view: false, msg: '您无权查看该日志' })
  expect(await check({ at_id: told[1].relate_id })).toEqual({ view: false, msg: '该日志已被删除' })
})

test('comments reach the author, and answers who is answered', async () => {
  await add('09:00', '10:30')
  const [{ id }] = service.firm.logEntries
  await signIn('13800000007')
  await answerOf(api.addDynamicApp({ id, content: '请补充附件' }))
  await signIn()
  // With pid set, the notice goes to the writer of the comment answered instead of the entry's
  // author.
  await answerOf(api.addDynamicApp({ id, pid: service.firm.logComments[0].id, content: '好的' }))
  expect(service.firm.notifications.slice(-2)).toMatchObject([
    { person_id: me, type_code: 'daily_comment', relate_id: dayId(me, day) },
    { person_id: 1007, type_code: 'daily_reply_comment', relate_id: dayId(me, day) },
  ])
  const { dynamic_list } = await answerOf(api.getEventDetail({ id }))
  // The author is reading, so he can delete the second comment, which is his, and not the first.
  // Just the second answers somebody.
  expect(dynamic_list.map((comment) => [comment.delete, comment.at_admin?.name])).toEqual([
    [false, undefined],
    [true, '贺云庭'],
  ])
})

test('the document library shows the files of the log, and deleting one there takes it out', async () => {
  const { files } = service.firm
  await add('09:00', '10:30', { attr_ids: [files[0].id, files[1].id] })
  const kept = async () => (await answerOf($api.doc.getMyList({ pid: -6 }))).rows
  const [first, second] = await kept()
  // Both sides are sorted because the order of the library's rows is not what is tested here.
  expect([first.filename, second.filename].toSorted()).toEqual(
    [files[0].filename, files[1].filename].toSorted(),
  )
  await answerOf($api.doc.delDirApp({ ids: [{ id: first.id }] }))
  expect(service.firm.logEntries[0].files.map(({ filename }) => filename)).toEqual([second.filename])
  // Deleting the entry takes its remaining file out of this library list too.
  await answerOf(api.delDaily({ ids: [service.firm.logEntries[0].id] }))
  expect(await kept()).toEqual([])
})

test('what is added to a day that somebody has read is new to him', async () => {
  await add('09:00', '10:30')
  const id = dayId(me, day)
  const unread = async () => (await answerOf(api.getTeamDailyListApp({ is_read: 2, page: 1 }))).total
  await signIn('13800000007')
  await answerOf(api.getDetail({ id }))
  expect(await unread()).toBe(0)
  await signIn()
  // Adding an entry drops the day from the read marks, so the count goes from 0 to 1.
  await add('11:00', '12:00')
  await signIn('13800000007')
  expect(await unread()).toBe(1)
})
