/*
 * Opens the list sheet through its ref on a mounted page, with a mocked load in place of the
 * server. Each test changes one trait of the list, such as its ticks or tabs, and then reads the
 * visible rows or what the callback was given.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { defineComponent, h, shallowRef } from 'vue'
import { mountPages, settle, tap } from '@/platform/pages/testing'
import ListSheet from './list-sheet.vue'
import type { PickList } from './pick-list'

interface Item {
  code: number
  name: string
  group?: string
}

const rows: Item[] = [
  { code: 1, name: '交通费' },
  { code: 2, name: '住宿费(含早)' },
  { code: 3, name: '餐费' },
]

const load = vi.fn<() => Promise<Item[]>>()
const list = (more: Partial<PickList<Item>> = {}): PickList<Item> => ({
  title: '选择',
  load,
  keyOf: ({ code }) => code,
  nameOf: ({ name }) => name,
  ...more,
})

const sheet = shallowRef<{
  open(list: PickList<Item>, now: number[], take: (...rows: Item[]) => void): void
}>()
async function mountSheet(own: PickList<Item>) {
  await mountPages({
    '/page': defineComponent(() => () => h(ListSheet, { ref: sheet, lists: [own as PickList<object>] })),
  })
}

beforeEach(() => load.mockReset().mockResolvedValue(rows))

const shown = () =>
  [...document.querySelectorAll('.list-sheet .choice-button')].map((row) => row.textContent!.trim())
test('a list that failed is asked for again when it opens', async () => {
  // Only one call is rejected. The rows can therefore appear only if load is called a second time.
  load.mockRejectedValueOnce(new Error('offline'))
  vi.spyOn(console, 'error').mockImplementationOnce(() => {})
  const own = list()
  await mountSheet(own)
  sheet.value!.open(own, [], () => {})
  await settle()
  expect(shown()).toEqual(rows.map(({ name }) => name))
})

test('ticked rows are answered in the order of the list, and only by 确认', async () => {
  const own = list({ ticks: 'several' })
  const take = vi.fn()
  await mountSheet(own)
  // The key 3 is ticked from the start, and 99 belongs to no row and drops out. 交通费 is ticked last
  // but comes first in the answer, as it does in the list.
  sheet.value!.open(own, [3, 99], take)
  await settle()
  await tap('交通费')
  expect(take).not.toHaveBeenCalled()
  await tap('确认')
  expect(take.mock.calls).toEqual([[rows[0], rows[2]]])
})

test('a list opens on the tab of what is chosen', async () => {
  // Codes 1 and 2 stand under 出行 and 3 under 其他. With 3 chosen, 餐费 alone is visible, so the sheet
  // did not stop at the first tab.
  const own = list({ groupOf: ({ code }) => (code < 3 ? '出行' : '其他') })
  await mountSheet(own)
  sheet.value!.open(own, [3], () => {})
  await settle()
  expect(shown()).toEqual(['餐费'])
})
