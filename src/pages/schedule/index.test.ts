/*
 * Tests the schedule home page with a local service and a clock that stands at the morning of
 * `today`. Before each test the service's schedules are replaced by a daily meeting and one court
 * session, and the page is mounted and has shown the meeting, so a test starts from a loaded list.
 * It then taps days, tabs or boxes and looks at the rows, at the arguments of API calls or at what
 * the service has recorded.
 */
import { config } from '@vue/test-utils'
import dayjs from 'dayjs'
import { createPinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { $api } from '@/api'
import { elements, mountPages, tap } from '@/platform/pages/testing'
import type { Service } from '../../../server/service'
import { signIn, startLocalEdition } from '../../../server/testing'
import ScheduleHome from './index.vue'

const titles = () => elements('.schedule-card .title').map((title) => title.textContent)
const boxes = () => elements('.schedule-card [role=checkbox]')
/**
 * A cell is found by what stands in its number's place, which can be a word: 今 for today, 庭 for
 * the day with the court session.
 */
const dayCell = (date: string) =>
  elements('.day').find((cell) => cell.querySelector('.number')!.textContent!.trim() === date)!

const refusal = [null, { data: { code: 0, msg: '服务繁忙', data: null } }] as never
/**
 * Calls still reach the service, except where a test queues an answer for the next one.
 */
const setStatus = vi.spyOn($api.schedule, 'setStatus')

/** A Friday, whose week belongs to two months. */
const today = '2027-01-01'
let service: Service

/** Every day at nine, with a court session the day before. */
function fill() {
  const { schedules } = service.firm
  const [meeting, session] = [1, 2].map((kind) => schedules.find(({ category }) => category === kind)!)
  const from = (schedule: typeof meeting, date: string) => {
    const start = dayjs(`${date} 09:00`).unix()
    return { ...schedule, start, end: start + 3600, admin_ids: [1001], creator_id: 1001 }
  }
  // The service's own array is emptied in place. The daily meeting comes first, and tests rely on
  // finding it at index 0.
  schedules.splice(0, schedules.length, {
    ...from(meeting, '2026-12-01'),
    title: '晨会',
    repeat_set: 1,
    finished: {},
  })
  schedules.push(from(session, '2026-12-30'))
}

beforeEach(async () => {
  // Only `Date` is faked; real timers go on driving the page and the waiting.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(`${today}T08:00`) })
  service = startLocalEdition()
  config.global.plugins = [createPinia()]
  await signIn()
  fill()
  setStatus.mockClear()
  await mountPages({ '/pages/schedule/index': ScheduleHome })
  await vi.waitFor(() => expect(titles()).toEqual(['晨会']))
})

test('a week of two months shows the marks of both', async () => {
  await vi.waitFor(() => expect(dayCell('庭')).toBeDefined())
  // 31 lies in December and today in January, so both marks appear only if both months were asked
  // for.
  expect(dayCell('31').querySelector('.busy')).not.toBeNull()
  expect(dayCell('今').querySelector('.busy')).not.toBeNull()
})

test('a tick finishes the occurrence that is shown, and springs back when it is refused', async () => {
  setStatus.mockResolvedValueOnce(refusal)
  boxes()[0].click()
  await vi.waitFor(() => expect(document.body.textContent).toContain('服务繁忙'))
  expect(boxes()[0].getAttribute('aria-checked')).toBe('false')

  dayCell('29').click()
  // The same title stands on both days, so the old rows have to be gone before the wait below, or
  // it would end on them.
  await nextTick()
  await vi.waitFor(() => expect(titles()).toEqual(['晨会']))
  boxes()[0].click()
  // Finishing is kept by day: only the 29th gets the user's id, though the meeting repeats daily.
  await vi.waitFor(() => expect(service.firm.schedules[0].finished).toEqual({ '2026-12-29': [1001] }))
})

test('the rows of a day go when another day cannot be loaded', async () => {
  // Only the next reading is refused; the retry further down reaches the service.
  const getList = vi.spyOn($api.schedule, 'getListForApp').mockResolvedValueOnce(refusal)
  dayCell('29').click()
  await vi.waitFor(() => expect(document.body.textContent).toContain('服务繁忙'))
  expect(titles()).toEqual([])
  await tap('重新加载')
  await vi.waitFor(() => expect(titles()).toEqual(['晨会']))
  expect(getList).toHaveBeenLastCalledWith({ category: 0, date: '2026-12-29', page: 1 })
})

test("another day shows everybody's items again", async () => {
  const getTeamList = vi.spyOn($api.schedule, 'getTeamListForApp')
  await tap('团队')
  await tap('沈亦舟')
  expect(getTeamList).toHaveBeenLastCalledWith({ admin_ids: [1001], date: today, page: 1 })
  dayCell('29').click()
  // An empty `admin_ids` asks for everybody: the choice of one person ends with the day it was
  // made on.
  expect(getTeamList).toHaveBeenLastCalledWith({ admin_ids: [], date: '2026-12-29', page: 1 })
})

test.each([
  ['today goes on to the new day', undefined, '2027-01-02'],
  ['a chosen day stays', '29', '2026-12-29'],
])('left open overnight, %s', async (_, chosen, date) => {
  if (chosen) dayCell(chosen).click()
  await nextTick()
  const getList = vi.spyOn($api.schedule, 'getListForApp')
  // The clock moves on first, and the event then tells the page that it is visible again, which is
  // its cue to look at the date.
  vi.setSystemTime(new Date('2027-01-02T08:00'))
  document.dispatchEvent(new Event('visibilitychange'))
  await vi.waitFor(() => expect(getList).toHaveBeenLastCalledWith({ category: 0, date, page: 1 }))
})

test('a list that grows keeps all reminders of one schedule', async () => {
  // Two reminders of one schedule give rows with the same schedule id, and neither may be dropped
  // as a repetition.
  const remind_nodes = [5, 15].map((value) => ({ type: 1, value }))
  Object.assign(service.firm.schedules[0], { remind_nodes })
  // This observer reports its target as visible as soon as it is watched, so the list grows
  // without scrolling.
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      constructor(readonly see: (sightings: object[]) => void) {}
      observe = () => this.see([{ isIntersecting: true }])
      disconnect() {}
    },
  )
  await tap('提醒')
  const [, response] = await $api.schedule.getRemindListForApp({ page: 1, page_size: 999 })
  await vi.waitFor(() => expect(titles()).toHaveLength(response!.result.total))
  expect(titles().length).toBeGreaterThan(30)
  vi.unstubAllGlobals()
})
