/*
 * Opens the range picker on a page with two fixed hours, taps 确定, and checks the toast text and
 * what the page is told.
 */
import dayjs from 'dayjs'
import { defineComponent, h, nextTick } from 'vue'
import { expect, test } from 'vitest'
import { mountPages } from '@/platform/pages/testing'
import KxSelectTodayDatetimeRange from './kx-select-today-datetime-range.vue'

test.each([
  ['refuses a begin after the end', 10, 9, '开始时间不能大于结束时间', 0],
  ['accepts a begin at the end', 10, 10, undefined, 2],
])('%s', async (_, begin, end, message, reports) => {
  const events: unknown[] = []
  // Change and close write into one list, so their order is checked too: an accepted range gives
  // the two dates and then undefined for the close. A refused one has 0 reports, so the expected
  // list is cut to nothing and the picker must stay open.
  const report = (event?: unknown) => void events.push(event)
  const initDate = [begin, end].map((hour) => dayjs(`2024-06-15 ${hour}:00`))
  await mountPages({
    '/page': defineComponent(
      () => () => h(KxSelectTodayDatetimeRange, { initDate, onChange: report, onClose: report }),
    ),
  })
  document.querySelector<HTMLElement>('[aria-label="确定"]')!.click()
  await nextTick()
  expect(document.querySelector('.toast-text')?.textContent).toBe(message)
  expect(events).toEqual([initDate, undefined].slice(0, reports))
})
