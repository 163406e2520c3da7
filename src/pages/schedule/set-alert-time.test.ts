/*
 * Mounts the reminder picker above an empty start page, taps options by their text and checks the
 * list it answers with. The helper choose makes the whole round trip: it opens the picker through
 * pick, waits until that page is on top, taps, confirms and hands back the answer. The table
 * compares only the values and their order, while the last test compares whole nodes.
 */
import { config } from '@vue/test-utils'
import { createPinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import type { RemindNode } from '@/api/schedule-record'
import { mountPages } from '@/platform/pages/testing'
import { pick } from '@/utils/picker'
import SetAlertTime from './set-alert-time.vue'

const picker = '/pages/schedule/set-alert-time'
const event = 'task-upcoming-input'
const names: Record<number, string> = { 0: '开始时', 60: '1小时', 120: '2小时', 1440: '1天' }
const remind_node_list = Object.entries(names).map(([code, name]) => ({ code: Number(code), name }))
/**
 * Type 2 holds a date and time as text; type 1 holds a listed code in minutes, so 1440 is one day.
 */
const own = (value: string): RemindNode => ({ type: 2, value })
const offered = (value: number | string): RemindNode => ({ type: 1, value })

async function choose(remind_nodes: RemindNode[], taps: string[], more: object = {}) {
  config.global.plugins = [createPinia()]
  const { top } = await mountPages({ '/start': { render: () => null }, [picker]: SetAlertTime })
  const options = { remind_node_list }
  // Not awaited yet: the answer comes only with the confirming tap below, so waiting here would
  // block the taps.
  const answer = pick(picker, event, { remind_nodes, eventName: event, options, ...more })
  await vi.waitFor(() => expect(top().attributes('data-page')).toBe(picker))
  for (const tap of taps) {
    // The page is searched anew for each tap, and the whole text must match. A text that is not
    // there makes the test fail here.
    await top()
      .findAll('button, label')
      .find((each) => each.text() === tap)!
      .trigger('click')
  }
  await top().find('.confirm-mark').trigger('click')
  return answer
}

/**
 * Given with the later one first, so that an answer in order of time differs from what was passed
 * in.
 */
const [later, sooner] = ['2027-01-05 10:00', '2027-01-05 09:00']

// Taps toggle: given '120' and 60, tapping 2小时 takes out the '120' and leaves [60]. With nothing
// given, 不提醒 starts reminding with code 0; with 60 given, it empties the list.
test.each([
  [
    'offered ones by their number, then own times',
    [own(later), own(sooner)],
    ['2小时', '1小时'],
    [60, 120, sooner, later],
  ],
  ['text and number name the same reminder', [offered('120'), offered(60)], ['2小时'], [60]],
  ['reminding begins with the first one', [], ['不提醒'], [0]],
  ['no reminder, whatever was chosen', [offered(60)], ['1天', '不提醒'], []],
  ['an own time goes with a tap', [own(later), own(sooner)], [later], [sooner]],
])('%s', async (_, given, taps, expected) => {
  const nodes = (await choose(given, taps)) as { value: unknown }[]
  expect(nodes.map(({ value }) => value)).toEqual(expected)
})

test('some reminders cannot be taken out', async () => {
  // The tap on the locked 120 has no effect, while 60 is still added and sorted before it.
  const rules = { have_switch: false, disable_remind_nodes: [120] }
  expect(await choose([offered(120)], ['2小时', '1小时'], rules)).toEqual([offered(60), offered(120)])
})
