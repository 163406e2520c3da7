/*
 * Checks what a cascader popup shows for a value and what it reports while a path is tapped
 * together. The label is read from the mounted component, but the choices and tabs are found
 * through `document`, where the popup layer is.
 */
import { enableAutoUnmount, mount } from '@vue/test-utils'
import { afterEach, expect, test } from 'vitest'
import { nextTick } from 'vue'
import KxCascaderPopup from './kx-cascader-popup.vue'

// A popup left in the document would be found by the next test's queries.
enableAutoUnmount(afterEach)

const options = [
  {
    code: 1,
    name: '诉讼',
    childlist: [
      { code: 11, name: '民事' },
      { code: 2, name: '刑事' },
    ],
  },
  { code: 3, name: '非诉讼', childlist: [] },
]

const mountPopup = (props: object) =>
  mount(KxCascaderPopup<object, number | string | number[]>, {
    props: { options, labelName: 'name', valueName: 'code', childrenName: 'childlist', ...props },
  })

// The text '11' matches the number 11. With `isEmitPath` the value is a path: 3 is no child of 1,
// so [1, 3] gives 诉讼 and an empty second name.
test.each([
  [{}, '请选择'],
  [{ modelValue: 99 }, '请选择'],
  [{ modelValue: '11' }, '民事'],
  [{ modelValue: 11, showFullPathText: true, fullLevelTextSeparator: '-' }, '诉讼-民事'],
  [{ modelValue: [1, 2], isEmitPath: true }, '诉讼/刑事'],
  [{ modelValue: [1, 3], isEmitPath: true }, '诉讼/'],
])('%j is shown as %s', (props, text) => {
  const label = mountPopup(props).find('button')
  expect([label.text(), label.classes('active')]).toEqual([text, text !== '请选择'])
})

async function tap(text: string) {
  const rows = [...document.querySelectorAll<HTMLElement>('.tree-choice, [role="tab"]')]
  // The whole text is compared, because 非诉讼 contains 诉讼; of several matches the first in the
  // document is clicked.
  rows.find((row) => row.textContent!.trim() === text)!.click()
  await nextTick()
}
const steps = () => [...document.querySelectorAll('[role="tab"]')].map((tab) => tab.textContent!.trim())

// The path [1, 11] is logged as "1,11"; in that mode the leaf is not reported through
// `click-in-leaf`.
test.each([
  [false, ['change 11', 'click-in-leaf', 'close', 'click-item']],
  [true, ['change 1,11', 'close', 'click-item']],
])('only a leaf becomes the value; with its path: %s', async (isEmitPath, expected) => {
  const log: string[] = []
  const popup = mountPopup({
    isEmitPath,
    onChange: (value: unknown) => log.push(`change ${value}`),
    onClickInLeaf: () => log.push('click-in-leaf'),
    onClose: () => log.push('close'),
    onClickItem: () => log.push('click-item'),
  })
  await popup.find('button').trigger('click')
  await tap('诉讼')
  // 诉讼 has children, so tapping it reports the tap but no change; `splice` empties the log for the
  // leaf.
  expect(log.splice(0)).toEqual(['click-item'])
  await tap('民事')
  expect(log).toEqual(expected)
  expect(document.querySelector('.popup-layer.open')).toBeNull()
})

test('another choice further up drops those below it', async () => {
  const label = mountPopup({}).find('button')
  await label.trigger('click')
  await tap('诉讼')
  await tap('民事')
  // The steps are still in the document after the leaf has closed the popup.
  expect(steps()).toEqual(['诉讼', '民事', '请选择'])
  await label.trigger('click')
  await tap('诉讼')
  await tap('非诉讼')
  // 民事 belonged to 诉讼 and goes with it.
  expect(steps()).toEqual(['非诉讼', '请选择'])
})
