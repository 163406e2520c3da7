/*
 * Tests the list of time slots for receiving orders, from a press on the page to the stored
 * `orderTimes`. The setup waits for a known slot, so each test starts from a loaded list.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { click, elements, mountPages, settle } from '@/platform/pages/testing'
import type { Service } from '../../../server/service'
import { signIn, startLocalEdition } from '../../../server/testing'
import ListPage from './receiving-orders-list.vue'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
  await mountPages({ '/list': ListPage })
  // `shown` is declared further down, which works because this callback runs after the module has
  // been evaluated.
  await shown('14:00-18:00')
})

const shown = (wanted: string) => vi.waitFor(() => expect(document.body.textContent).toContain(wanted))
const times = () => service.firm.orderTimes
/**
 * Clicks the first match whose text starts with `label`; the empty default accepts any text.
 */
const press = async (selector: string, label = '') => {
  click(elements(selector).find(({ textContent }) => textContent!.trim().startsWith(label))!)
  await settle()
}

test('a new slot takes the rule of the slot that was edited last', async () => {
  await press('.cell-item-footer', '周六、周日')
  await press('.f-button', '确认')
  await shown('编辑成功')
  // No rule is picked for the new slot, yet it gets `repeat_rule` 3 from the edit above.
  await press('.f-button', '创建接单时间')
  await press('.f-button', '确认')
  await shown('创建成功')
  expect(times().at(-1)).toMatchObject({ repeat_rule: 3, switch: 1 })
  await vi.waitFor(() => expect(document.querySelectorAll('.kx-swipe-action-item')).toHaveLength(4))
})

test('a switch moves at once, and back again', async () => {
  const toggle = document.querySelector('[role=switch]')!
  // The first slot starts switched on, so the first press turns it off and the second on again.
  for (const state of ['false', 'true']) {
    await press('[role=switch]')
    await vi.waitFor(() => expect(toggle.getAttribute('aria-checked')).toBe(state))
    await vi.waitFor(() => expect(times()[0].switch).toBe(Number(state === 'true')))
  }
})

test('a refused switch goes back and says why, and opens nothing', async () => {
  service.disturbance.mode = 'refusing'
  const toggle = document.querySelector('[role=switch]')!
  await press('[role=switch]')
  await shown('服务繁忙，请稍后再试')
  expect([toggle.getAttribute('aria-checked'), times()[0].switch]).toEqual(['true', 1])
  expect(document.body.textContent).not.toContain('编辑时间段')
})

test('the last deletion leaves the empty state', async () => {
  times().splice(1)
  await press('.kx-swipe-action-buttons button')
  // The swipe button alone deletes nothing; the slot goes only after the confirmation.
  expect(times()).toHaveLength(1)
  await press('.base-modal-footer .confirm')
  await shown('还没有接单时间哦～')
})
