/*
 * Creates a firm at awkward moments and checks that its invented past still looks plausible.
 * Nothing may have happened in the future or at night, court visits fall on workdays, and each
 * case moves forward in time. The clock has to be set before the firm is created, because its
 * records are dated from that moment.
 */
import dayjs from 'dayjs'
import { afterEach, expect, test, vi } from 'vitest'
import { firmDate } from '@/platform/firm-time'
import { createFirm } from './firm.ts'
import { isWorkday } from './rules/work-logs.ts'

afterEach(() => {
  vi.unstubAllGlobals()
  vi.useRealTimers()
})

test.each([
  ['at night', '2026-12-30T03:00'],
  ['before work', '2027-01-05T08:00'],
  ['on a Sunday', '2026-12-27T13:00'],
  ['on 1 January', '2027-01-01T21:00'],
  ['in the Spring Festival', '2026-02-20T12:00'],
])('a firm that begins %s has worked by day, and its cases went forward', (_, start) => {
  // Only Date is faked, so real timers keep running. This comes before the stub, since firmDate
  // wraps whatever Date is current.
  vi.useFakeTimers({ toFake: ['Date'], now: Date.parse(`${start}+08:00`) })
  vi.stubGlobal('Date', firmDate(Date))
  const firm = createFirm()
  const { approvals, cases, dialogs, libraries, messages, nodeTasks, ownLibraries, programNodes } = firm

  // Everything becomes text in the same format as now, so plain string comparison puts times in
  // order.
  const times = [
    ...messages.map(({ time }) => dayjs.unix(time)),
    ...approvals.map(({ create_time }) => dayjs(create_time)),
    ...dialogs.map(({ visit }) => dayjs.unix(visit!.start)),
    ...[...libraries.values(), ...ownLibraries.values()].flat().map((each) => dayjs.unix(each.createtime)),
  ].map((time) => time.format('YYYY-MM-DD HH:mm'))
  const now = dayjs().format('YYYY-MM-DD HH:mm')
  // Cuts the clock time out of the text; 08:30 and 19:05 themselves still count as day.
  const isNight = (time: string) => time.slice(11) < '08:30' || time.slice(11) > '19:05'
  expect(times.filter((time) => time > now || isNight(time))).toEqual([])
  expect(firm.todos.map(({ end_time }) => end_time).filter(isNight)).toEqual([])

  const saidAt = (words: string) =>
    messages
      .filter(({ payload }) => 'text' in payload && payload.text.includes(words))
      .map(({ time }) => time)
  for (const { question, createtime } of firm.consultations.filter(({ taker_id }) => taker_id))
    expect(saidAt(question)).toEqual([createtime])
  const courtDays = saidAt('去法院立案').map((time) => dayjs.unix(time).format('YYYY-MM-DD'))
  expect(courtDays.filter((date) => !isWorkday(firm, date))).toEqual([])

  for (const { id, accept_time, end_case_time } of cases) {
    const nodes = programNodes.filter(({ project_id }) => project_id === id).map((node) => node.id)
    const finished = nodeTasks.filter(({ node_id, finish_time }) => nodes.includes(node_id) && finish_time)
    // An open case has no end, so now closes its way. Tasks must therefore be finished in the
    // order they are listed, between acceptance and end.
    const way = [accept_time, ...finished.map(({ finish_time }) => finish_time), end_case_time || now]
    expect(way).toEqual(way.toSorted())
  }
})
