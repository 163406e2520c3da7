/*
 * Presses the phone's back on mounted pages and checks what reacts to it. `run` returns whether
 * the press was taken, and the page has to settle after each one before its state is read. One
 * page has steps in a sheet above a trail, the other a head with ticks beneath a sheet.
 */
import { defineComponent, h, ref, shallowRef } from 'vue'
import { expect, test, vi } from 'vitest'
import { run, topPage } from '@/platform/pages/stack'
import { mountPages, settle } from '@/platform/pages/testing'
import TicksHead from '../file-browser/ticks-head.vue'
import type { Ticks } from '../file-browser/use-ticks'
import KxPopup from '../kx-popup/kx-popup.vue'
import TreeSteps from '../tree-steps/tree-steps.vue'
import TreeTrail from './tree-trail.vue'

test("the phone's back goes up step by step, in an open sheet before the page beneath it", async () => {
  const labels = shallowRef(['民事', '合同'])
  const level = shallowRef(1)
  const shown = shallowRef(false)
  // `onBack` hands over how many labels remain, not how many to drop.
  const page = defineComponent(() => () => [
    h(TreeTrail, { labels: labels.value, onBack: (count) => (labels.value = labels.value.slice(0, count)) }),
    h(KxPopup, { show: shown.value, onClose: () => (shown.value = false) }, () =>
      h(TreeSteps, {
        modelValue: level.value,
        labels: ['程若安'],
        'onUpdate:modelValue': (value) => (level.value = value),
      }),
    ),
  ])
  await mountPages({ '/picker': page })
  shown.value = true
  await settle()

  const states = []
  // The first press takes the steps from level 1 to 0, the second closes the sheet, the next two
  // shorten the trail to one label and then none, and the fifth finds nothing left and is not
  // taken.
  for (let press = 0; press < 5; press++) {
    const isTaken = run(topPage(), 'backPress')
    await settle()
    states.push([isTaken, level.value, shown.value, labels.value.length])
  }
  expect(states).toEqual([
    [true, 0, true, 2],
    [true, 0, false, 2],
    [true, 0, false, 1],
    [true, 0, false, 0],
    [false, 0, false, 0],
  ])
})

test("what a sheet covers, or has taken along, leaves the phone's back alone", async () => {
  const shown = shallowRef(true)
  const clear = vi.fn()
  const page = defineComponent(() => () => [
    h(KxPopup, { show: shown.value, dismissible: false }, () =>
      h(TreeSteps, { modelValue: 1, labels: ['民事', '合同'] }),
    ),
    h(TicksHead, { ticks: { items: ref([]), isAll: ref(false), clear } as unknown as Ticks }),
  ])
  await mountPages({ '/folder': page })
  const pressBack = () => run(topPage(), 'backPress')

  // The sheet cannot be dismissed, yet the press must not get through to the ticks beneath it.
  pressBack()
  expect(clear).not.toHaveBeenCalled()

  shown.value = false
  // The press is repeated because the sheet may need a while to leave. Its steps still stand at
  // level 1 and must not hold on to the press once it has gone.
  await vi.waitFor(() => {
    pressBack()
    expect(clear).toHaveBeenCalled()
  })
})
