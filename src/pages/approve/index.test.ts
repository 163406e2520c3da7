/*
 * Drives the approval list as a user would, by filtering, searching and deciding, on top of a
 * local edition of the server. Each test begins with a freshly mounted page whose cards have
 * already loaded, and then waits for the cards, the buttons or the tip for an empty list to
 * change.
 */
import { config } from '@vue/test-utils'
import { createPinia } from 'pinia'
import { nextTick } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import { emit } from '@/platform/bus'
import { click, elements, mountPages, tap } from '@/platform/pages/testing'
import { signIn, startLocalEdition } from '../../../server/testing'
import ApprovalCentre from './index.vue'

config.global.plugins.push(createPinia())

const cards = () => elements('.approval-card')
const emptyTip = () => elements('.kx-no-data p')[0]?.textContent

beforeEach(async () => {
  startLocalEdition()
  await signIn()
  await mountPages({ '/pages/approve/index': ApprovalCentre })
  await vi.waitFor(() => expect(cards()).not.toHaveLength(0))
})

test('a search shows nothing before its keyword, drops the filters, and gives all back at its end', async () => {
  await tap('状态')
  await tap('已撤销')
  await vi.waitFor(() => expect(emptyTip()).toBe('没有符合筛选条件的审批哦～'))

  const field = document.querySelector<HTMLInputElement>('.f-search input')!
  field.dispatchEvent(new Event('focus'))
  // Focus alone starts the search: the tip about filters goes before anything is typed.
  await vi.waitFor(() => expect(emptyTip()).toBeUndefined())
  field.value = '没有这个标题'
  field.dispatchEvent(new Event('input'))
  // The tip is now the one for searches, not the one for filters. The wait is longer than the
  // default of one second.
  await vi.waitFor(() => expect(emptyTip()).toBe('搜索内容为空，换一个词试试吧'), 2000)

  await tap('取消')
  await vi.waitFor(() => expect(cards()).not.toHaveLength(0))
})

test('a decided card loses its buttons before the new rows are there, and the list keeps its place', async () => {
  click(elements('button').find(({ textContent }) => textContent!.includes('待处理'))!)
  // Counts the buttons of each card by position, so a card that moves or vanishes shows up as
  // well.
  const buttons = () => cards().map((card) => card.querySelectorAll('footer button').length)
  await vi.waitFor(() => expect(buttons()[0]).toBeGreaterThan(0))
  const before = buttons()
  const [first] = (await answerOf($api.approve.getToMeWaitDeal({ page: 1, page_size: 10 }))).rows
  // The event is sent without deciding anything on the server, so the rows loaded afterwards are
  // the same as before.
  emit('approval-decided', first)
  await nextTick()
  // A single tick is enough for redrawing but not for new rows. Counts of 2, 2, 2 must read 0, 2,
  // 2 now, and 2, 2, 2 again once the list has loaded.
  expect(buttons()).toEqual(before.with(0, 0))
  await vi.waitFor(() => expect(buttons()).toEqual(before))
})
