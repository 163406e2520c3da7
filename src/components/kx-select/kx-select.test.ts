/*
 * Checks the select in three steps: what its label shows for a value, what a tap on a row reports,
 * and when the list of rows opens. The rows are looked up in the whole document, not in the
 * mounted wrapper, while events are read from the wrapper.
 */
import { mount } from '@vue/test-utils'
import { nextTick } from 'vue'
import { afterEach, expect, test } from 'vitest'
import KxSelect from './kx-select.vue'

const options = [
  { code: 0, name: '待定' },
  { code: 1, name: '民事' },
  { code: 2, name: '刑事' },
  { code: 3, name: '行政' },
]

// The wrappers are not unmounted, so rows left in the body would be found by the next test.
afterEach(() => document.body.replaceChildren())

const rows = () => [...document.querySelectorAll<HTMLElement>('.kx-select-options button')]
const namesOf = (state: string) =>
  rows()
    .filter((row) => row.getAttribute(state) === 'true')
    .map((row) => row.textContent)

async function openSelect(props: object) {
  const select = mount(KxSelect, { props: { options, ...props } })
  await select.find('.kx-select-label').trigger('click')
  return select
}

// A value of 0 shows its name but does not count as chosen. A 9 that no option has is the reverse:
// the prompt stands there, yet the label is marked as chosen.
test.each([
  [{ modelValue: '1' }, '民事', true],
  [{ modelValue: 0 }, '待定', false],
  [{ modelValue: '' }, '请选择', false],
  [{ modelValue: 9 }, '请选择', true],
  [{ modelValue: [3, '1'], multiple: true }, '民事、行政', true],
  [{ modelValue: '刑事', valueName: 'name', labelName: 'code' }, '2', true],
])('%j shows %s', (props, text, chosen) => {
  const label = mount(KxSelect, { props: { options, ...props } }).find('.kx-select-label')
  expect([label.text(), label.classes('chosen')]).toEqual([text, chosen])
})

test('a single choice answers and closes, also when it was chosen before', async () => {
  // The value '1' finds the code 1, but the disabled key '2' does not lock the code 2: only 3,
  // given as a number, does.
  const select = await openSelect({ modelValue: '1', disabledKeys: ['2', 3] })
  expect([namesOf('aria-checked'), namesOf('aria-disabled')]).toEqual([['民事'], ['行政']])
  rows()[3].click()
  expect(select.emitted('change')).toBeUndefined()
  rows()[1].click()
  expect(select.emitted()).toMatchObject({ change: [[1]], open: [[]], close: [[]] })
})

test('a full multiple choice lets go before it takes another, but never a disabled one', async () => {
  // With 2 of 2 taken, 待定 is locked for lack of room and 行政 by its key; the two chosen rows can
  // still be tapped to let go.
  const select = await openSelect({ modelValue: [2, 1], multiple: true, multipleLimit: 2, disabledKeys: [3] })
  expect(namesOf('aria-disabled')).toEqual(['待定', '行政'])
  rows()[2].click()
  expect(select.emitted('change')).toEqual([[[1]]])
  expect(select.emitted('close')).toBeUndefined()
  // The test hands the answer back as a parent would. One place is then free, so 待定 opens up and
  // 行政 stays locked.
  await select.setProps({ modelValue: [1] })
  expect(namesOf('aria-disabled')).toEqual(['行政'])
  rows()[0].click()
  // 0 was picked after 1 and still stands before it in the answer.
  expect(select.emitted('change')!.at(-1)).toEqual([[0, 1]])
})

test('only the page opens a manual one, which may be empty', async () => {
  const select = await openSelect({ manual: true, options: [] })
  expect(select.emitted('open')).toBeUndefined()
  select.vm.openPop()
  await nextTick()
  expect(document.body.textContent).toContain('可选数据为空')
})
