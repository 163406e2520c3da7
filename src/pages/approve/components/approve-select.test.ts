/*
 * Checks which chip is pressed and which choice is shown beside it for a given status.
 */
import { h } from 'vue'
import { expect, test } from 'vitest'
import { mountPages } from '@/platform/pages/testing'
import ApproveSelect from './approve-select.vue'

const child = (id: number, label: string) => ({ id, label })
/**
 * One entry has children and one stands alone, as only the first offers a choice.
 */
const sourceData = [
  { id: 0, label: '全部', children: [child(1, '待审批'), child(2, '已通过'), child(-1, '已退回')] },
  { id: 3, label: '已撤销' },
]

// Status 2 is a child, so its parent's chip lights up; 9 is unknown and lights up none.
test.each([
  [0, '全部', '全部状态'],
  [2, '全部', '已通过'],
  [3, '已撤销', undefined],
  [9, undefined, undefined],
])('status %i lights up %j beside %j', async (activeId, chip, choice) => {
  const { top } = await mountPages({ '/page': () => h(ApproveSelect, { sourceData, activeId }) })
  const textOf = (selector: string) =>
    top()
      .findAll(selector)
      .map((found) => found.text())[0]
  expect([textOf('[aria-pressed=true]'), textOf('.choice')]).toEqual([chip, choice])
})
