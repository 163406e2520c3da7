/*
 * Mounts a calendar on a page and checks that its month and week carousels follow one selected
 * day. An action swipes, taps or resets; then the reported days are compared, and for both
 * carousels the shown page and the first day of its pages. The fold is mocked so that both
 * carousels are rendered throughout.
 */
import dayjs, { type Dayjs } from 'dayjs'
import { h } from 'vue'
import { expect, test, vi } from 'vitest'
import { mountPages } from '@/platform/pages/testing'
import CarouselView from '@/zu/carousel-view/carousel-view.vue'
import CalendarDays from './calendar-days.vue'
import KxCalendar from './kx-calendar.vue'
import { textOf } from './month-grid'

/** Shows both carousels for good, as the fold does while it moves. */
vi.mock('./use-fold', () => ({ useFold: () => ({ folded: true, moving: true, handlers: {} }) }))

async function mountCalendar(beginDate: string) {
  const change = vi.fn<(day: Dayjs) => void>()
  const page = { render: () => h(KxCalendar, { beginDate: dayjs(beginDate), onChange: change }) }
  const { app } = await mountPages({ 'pages/schedule/index': page })
  const carousels = app.findAllComponents(CarouselView)
  const days = (span: number) => carousels[span].findAllComponents(CalendarDays)
  return {
    // Emits the carousel's model event in place of a gesture, with the page it would land on.
    swipe: (span: number, page: number) => carousels[span].vm.$emit('update:modelValue', page),
    // `cell` counts from 0 through the page's 35 days: the grid of December 2026 begins on
    // 2026-11-29, so cell 34 is 2027-01-02.
    tap: (span: number, page: number, cell: number) =>
      days(span)[page].findAll('button')[cell].trigger('click'),
    reset: app.findComponent(KxCalendar).vm.resetDate,
    changes: () => change.mock.calls.map(([day]) => textOf(day)),
    /** The shown page of each carousel, and the first day of all pages. */
    pages: () =>
      [0, 1].map((span) => [
        carousels[span].props('modelValue'),
        ...days(span).map((page) => page.props('first')),
      ]),
  }
}
type Calendar = Awaited<ReturnType<typeof mountCalendar>>

const [month, week] = [0, 1]

// After the action come the day to be reported and, for month and week, the shown page followed by
// the first days of pages 0 to 2. The pages form a ring: after a swipe from January 2028 to page
// 1, that page holds February, page 2 March and page 0 still January. From page 0, page 2 is the
// one before.
test.each<[string, string, (calendar: Calendar) => unknown, string, unknown[], unknown[]]>([
  [
    'a swipe to the next month keeps to its last day',
    '2028-01-31',
    ({ swipe }) => swipe(month, 1),
    '2028-02-29',
    [1, '2028-01-01', '2028-02-01', '2028-03-01'],
    [0, '2028-02-27', '2028-03-05', '2028-02-20'],
  ],
  [
    'a swipe to the month before',
    '2027-01-15',
    ({ swipe }) => swipe(month, 2),
    '2026-12-15',
    [2, '2027-01-01', '2026-11-01', '2026-12-01'],
    [0, '2026-12-13', '2026-12-20', '2026-12-06'],
  ],
  [
    'a swipe to a week of the next month leaves the month carousel where it is',
    '2027-01-27',
    ({ swipe }) => swipe(week, 1),
    '2027-02-03',
    [0, '2027-02-01', '2027-03-01', '2027-01-01'],
    [1, '2027-01-24', '2027-01-31', '2027-02-07'],
  ],
  [
    'a tap on a day after the month turns its page and selects no other day',
    '2026-12-15',
    ({ tap }) => tap(month, 0, 34),
    '2027-01-02',
    [1, '2026-12-01', '2027-01-01', '2027-02-01'],
    [0, '2026-12-27', '2027-01-03', '2026-12-20'],
  ],
  [
    'a tap on a day before the month',
    '2027-01-15',
    ({ tap }) => tap(month, 0, 0),
    '2026-12-27',
    [2, '2027-01-01', '2026-11-01', '2026-12-01'],
    [0, '2026-12-27', '2027-01-03', '2026-12-20'],
  ],
  [
    'a day given by the page',
    '2027-01-15',
    ({ reset }) => reset('2030-05-05'),
    '2030-05-05',
    [0, '2030-05-01', '2030-06-01', '2030-04-01'],
    [0, '2030-05-05', '2030-05-12', '2030-04-28'],
  ],
])('%s', async (_, begin, act, selected, months, weeks) => {
  const calendar = await mountCalendar(begin)
  // Mounting alone reports nothing, so what is found later comes from the action.
  expect(calendar.changes()).toEqual([])
  await act(calendar)
  // The carousels catch up after the action, so their pages are polled.
  await vi.waitFor(() => expect(calendar.pages()).toEqual([months, weeks]))
  // One entry is expected: a carousel that follows must not report the day again.
  expect(calendar.changes()).toEqual([selected])
})

test('today is reported again although it was selected', async () => {
  const today = textOf(dayjs())
  const { reset, changes } = await mountCalendar(today)
  // Without an argument the reset goes to today.
  reset()
  expect(changes()).toEqual([today])
})
