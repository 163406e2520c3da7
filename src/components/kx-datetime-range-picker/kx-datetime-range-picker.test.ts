/*
 * Opens the range picker with 09:30 to 18:00, turns one wheel, confirms, and checks that both
 * listeners and `get` give the same corrected span.
 */
import { defineComponent, h, nextTick } from 'vue'
import { expect, test } from 'vitest'
import { mountPages } from '@/platform/pages/testing'
import { turnWheel } from '@/zu/wheel-view/testing'
import KxDatetimeRangePicker from './kx-datetime-range-picker.vue'

type Picker = InstanceType<typeof KxDatetimeRangePicker>

// Columns 0 and 1 are the start's hour and minute, 2 and 3 the end's. Ten rows back take 18:00 to
// 08:00, and the start follows from 09:30; ten rows on would take the start to 19:30, so it stops
// at 18:00.
test.each<[string, column: number, rows: number, span: string[]]>([
  ['an end before the start takes the start along', 2, -10, ['08:00', '08:00']],
  ['a start past the end stops at the end', 0, 10, ['18:00', '18:00']],
  ['minutes count', 3, 5, ['09:30', '18:05']],
])('%s', async (_, column, rows, span) => {
  let picker: Picker
  const events: unknown[][] = []
  await mountPages({
    '/page': defineComponent(
      () => () =>
        h(KxDatetimeRangePicker, {
          ref: (made) => (picker = made as Picker),
          onClickButton: (chosen) => events.push(['event', chosen]),
        }),
    ),
  })
  picker!.open({ value: ['09:30', '18:00'], onClickButton: (chosen) => events.push(['option', chosen]) })
  await nextTick()
  await turnWheel(column, rows)
  document.querySelector<HTMLElement>('.kx-popup-footer button')!.click()
  expect(events).toEqual([
    ['option', span],
    ['event', span],
  ])
  expect(picker!.get()).toEqual(span)
})
