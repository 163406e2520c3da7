/*
 * Mounts the stage popup with a parent that feeds each chosen value back, then taps through the
 * same four labels in both modes and compares the emitted changes.
 */
import { h, shallowRef } from 'vue'
import { expect, test } from 'vitest'
import { mountPages, settle, tap } from '@/platform/pages/testing'
import AgencyStepsPopup from './agency-steps-popup.vue'

const options = [
  { code: 23, name: '仲裁' },
  { code: 11, name: '一审' },
  { code: 12, name: '二审' },
]

// From [23], tapping 12 gives [23, 12]. The required 23 can't be taken away, so its tap emits
// nothing. Tapping 11 places it before 12, as in the options, and the confirmation repeats the
// result.
test.each([
  ['only with "确定"', true, [[23, 11, 12]]],
  [
    'with each tap, too',
    false,
    [
      [23, 12],
      [23, 11, 12],
      [23, 11, 12],
    ],
  ],
])('stages are chosen %s, in their own order and with the required one', async (_, manual, changes) => {
  const popup = shallowRef<InstanceType<typeof AgencyStepsPopup>>()
  const codes = shallowRef([23])
  const seen: number[][] = []
  const page = () =>
    h(AgencyStepsPopup, {
      ref: popup,
      modelValue: codes.value,
      options,
      requiredKeys: [23],
      manual,
      'onUpdate:modelValue': (value) => (codes.value = value),
      onChange: (value) => seen.push(value),
    })
  await mountPages({ '/form': page })
  popup.value!.openPop()
  await settle()
  for (const label of ['二审', '仲裁', '一审', '确定']) await tap(label)
  expect(seen).toEqual(changes)
  expect(document.querySelector('.cell-row-text')!.textContent).toBe('仲裁、一审、二审')
})
