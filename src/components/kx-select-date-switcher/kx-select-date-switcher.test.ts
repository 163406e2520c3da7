/*
 * Turns one wheel of three date switchers by some rows and checks the value they emit. The value
 * goes round as with `v-model`: the update sets `value` and is handed back as a prop, after which
 * the wheels must show it. The bounds and the length of a month correct a turn that leads outside
 * them.
 */
import { mount, type VueWrapper } from '@vue/test-utils'
import dayjs, { type Dayjs } from 'dayjs'
import { afterEach, expect, test } from 'vitest'
import type { Component } from 'vue'
import { turnWheel, wheelTexts } from '@/zu/wheel-view/testing'
import KxSelectDatetimeSwitcher from '../kx-select-datetime-switcher/kx-select-datetime-switcher.vue'
import KxSelectTodayDatetimeSwitcher from '../kx-select-today-datetime-switcher/kx-select-today-datetime-switcher.vue'
import KxSelectDateSwitcher from './kx-select-date-switcher.vue'

let mounted: VueWrapper
afterEach(() => mounted.unmount())

const day = KxSelectDateSwitcher
const time = KxSelectDatetimeSwitcher
const today = KxSelectTodayDatetimeSwitcher
const limit = '2024-06-15 10:30'

// The date switcher answers midnight and compares bounds by day, so 2024-06-15 00:00 is allowed
// though the limit is 10:30. With times, 11:10 turned back an hour is 10:10 and is lifted to
// 10:30. The switcher for today has only hour and minute wheels, which go round without touching
// the day or each other: 23:00 one minute back is 23:59.
test.each<[string, Component, start: string, bounds: object, turn: [number, number], end: string]>([
  ['a day beyond its month', day, '2024-03-31 09:40', {}, [1, 1], '2024-04-30 00:00'],
  ['the day of the lower bound', day, '2024-06-16', { minDate: limit }, [2, -1], '2024-06-15 00:00'],
  ['a day before the bound', day, '2025-03-10', { minDate: limit }, [0, -1], '2024-06-15 00:00'],
  ['a time before the bound', time, '2024-06-15 11:10', { minDate: limit }, [3, -1], '2024-06-15 10:30'],
  ['a time after the bound', time, '2024-05-20 11:10', { maxDate: limit }, [1, 1], '2024-06-15 10:30'],
  ['the hour after the last', today, '2024-06-15 23:10', {}, [0, 1], '2024-06-15 00:10'],
  ['the minute before the first', today, '2024-06-15 23:00', {}, [1, -1], '2024-06-15 23:59'],
])('%s', async (_, switcher, start, bounds, [column, rows], end) => {
  let value = dayjs(start)
  // Uses `mounted`, which is this test's wrapper only once `mount` has returned; it is meant for
  // updates that come after that.
  const follow = (date: Dayjs) => mounted.setProps({ modelValue: (value = date) })
  mounted = mount(switcher, {
    props: { modelValue: value, 'onUpdate:modelValue': follow, ...bounds },
    attachTo: document.body,
  })
  await turnWheel(column, rows)
  expect(value.format('YYYY-MM-DD HH:mm')).toBe(end)
  // Checks the wheels as well as the value, since a corrected date must also move them, as from
  // day 31 to 30.
  expect(wheelTexts()).toContain(value.format(switcher === today ? 'HH' : 'DD日'))
})
