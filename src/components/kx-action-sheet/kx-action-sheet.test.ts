/*
 * Drives an action sheet of three rows by real clicks in the document and compares what comes out.
 * `open` mounts the sheet and returns the helpers, and the tests tap, then look at the log, at the
 * layer's `open` class and at the boxes. Sheet and rows write to one shared log, so the order of
 * their events is checked as well.
 */
import { enableAutoUnmount, mount } from '@vue/test-utils'
import { afterEach, expect, test } from 'vitest'
import { h, nextTick } from 'vue'
import KxActionSheetItem from '../kx-action-sheet-item/kx-action-sheet-item.vue'
import type { ActionSheetMode } from './action-sheet'
import KxActionSheet from './kx-action-sheet.vue'

// The sheet is looked up through `document`, where one left from an earlier test would be found
// first.
enableAutoUnmount(afterEach)

const isOpen = () => document.querySelector('.popup-layer')!.classList.contains('open')

/** An open sheet of the rows 1 to 3; row 3 stays open on a tap. */
async function open(mode: ActionSheetMode) {
  const log: unknown[] = []
  const sheet = mount(KxActionSheet, {
    props: {
      mode,
      showFooter: true,
      // Notes the state at the moment of the report: a text row has to be reported before the
      // sheet closes.
      onGet: (value) => log.push(`get ${value}, ${isOpen() ? 'open' : 'closed'}`),
      onOk: (choice) => log.push(choice),
    },
    slots: {
      default: () =>
        [1, 2, 3].map((value) =>
          h(KxActionSheetItem, {
            value,
            stopDefaultClickClose: value === 3,
            onClick: (tapped) => log.push(`click ${tapped}`),
          }),
        ),
    },
  })
  const show = async () => {
    sheet.vm.open()
    await nextTick()
  }
  await show()
  const tap = async (selector: string, index = 0) => {
    document.querySelectorAll<HTMLElement>(selector)[index].click()
    await nextTick()
  }
  const chosen = () =>
    [...document.querySelectorAll('[role=checkbox]')].map(
      (box) => box.getAttribute('aria-checked') === 'true',
    )
  return {
    log,
    chosen,
    show,
    tapRow: (value: number) => tap('.kx-action-sheet-item', value - 1),
    tapBox: (value: number) => tap('.kx-checkbox', value - 1),
    tapOk: () => tap('.kx-action-sheet-ok'),
  }
}

test('a text row reports itself and closes, unless it is told not to', async () => {
  const { log, show, tapRow } = await open('text')
  await tapRow(3)
  expect([log, isOpen()]).toEqual([['click 3'], true])
  await tapRow(1)
  // The log still holds the tap on row 3, as the check above did not empty it.
  expect([log.splice(0), isOpen()]).toEqual([['click 3', 'get 1, open', 'click 1'], false])
  await show()
  expect(isOpen()).toBe(true)
})

test('keeps a multiple choice for the next opening', async () => {
  const { log, chosen, show, tapRow, tapOk } = await open('text-multiple')
  // Row 2 is checked and then unchecked, so 3, 2, 1, 2 leaves 3 and 1, in the order of checking.
  for (const row of [3, 2, 1, 2]) await tapRow(row)
  await tapOk()
  expect([log, isOpen()]).toEqual([[[3, 1]], false])
  await show()
  expect(chosen()).toEqual([true, false, true])
})

test('a tap on the chosen box takes the single choice back', async () => {
  const { log, chosen, tapRow, tapBox, tapOk } = await open('checkbox')
  await tapRow(2)
  expect(chosen()).toEqual([false, true, false])
  await tapBox(2)
  await tapOk()
  // With the choice taken back, OK reports `false` rather than 2.
  expect(log).toEqual([false])
})
