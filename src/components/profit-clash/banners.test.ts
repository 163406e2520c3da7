/*
 * Mounts the two conflict banners and checks which tip they name. The table feeds tips straight
 * into one banner; the longer test takes the other through a good check, a failed one and a repeat
 * when the network returns, reading its text and its `after-search` events. Stubbed answers are
 * queued for one call each, so an answer has to be set before the check that uses it up.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { $api } from '@/api'
import type { ApiCallResult } from '@/api/request'
import type { ProfitClashAnswer } from '@/api/profit-clash-record'
import { mountPages } from '@/platform/pages/testing'
import * as navigator from '@/utils/navigator'
import ProfitClashCon from './profit-clash-con.vue'
import ProfitClashTipsBoxNew from './profit-clash-tips-box-new.vue'

const tip = (id: number, level: number, level_name = `${level}级`) => ({ id, level, level_name })

test.each([
  [[tip(1, 1), tip(2, 1, '疑似1级')], '存在疑似1级利益冲突', true],
  [[tip(1, 2), tip(2, 1)], '存在1级利益冲突', true],
  [[tip(1, 2)], '存在2级利益冲突', false],
  [[tip(1, 1, '其他')], '存在利益冲突', false],
])('a case names the gravest text of %j', (data, text, serious) => {
  const banner = mount(ProfitClashTipsBoxNew, { props: { data } })
  expect(banner.text()).toBe(text)
  expect(banner.classes('serious')).toBe(serious)
})

test('a project opens its gravest tip, and after a failed check keeps those of its parties until the network is back', async () => {
  const open = vi.spyOn(navigator, '$navigateTo').mockImplementation(() => {})
  const answer = (code: number, tips?: ProfitClashAnswer['tips']) =>
    vi
      .spyOn($api.project, 'profitClashCheck')
      .mockResolvedValueOnce([null, { data: { code, msg: '', data: { tips } } }] as ApiCallResult<never>)
  const { app } = await mountPages({ '/form': ProfitClashCon })
  const block = app.getComponent(ProfitClashCon)
  answer(1, [tip(7, 2), tip(8, 1)])
  await block.vm.profitClashCheck(7, [{ id: 8 }])
  expect(block.text()).toContain('存在1级利益冲突')
  await block.get('.profit-clash-tips-box').trigger('click')
  // The parameters travel encoded in the page address, so they are decoded before the party is
  // looked for.
  expect(decodeURIComponent(open.mock.calls[0][0].url)).toContain('{"id":8}')

  const told = () => block.emitted('after-search')!.at(-1)
  // Code 0 makes the check fail: party 7 keeps its tip from the first answer, party 8 is no longer
  // asked about and drops out, and 9 has no tip yet.
  answer(0)
  await block.vm.profitClashCheck([7, 9])
  expect(told()).toEqual([[tip(7, 2)]])
  expect(block.text()).toContain('存在2级利益冲突')
  answer(1, [tip(9, 1)])
  dispatchEvent(new Event('online'))
  await flushPromises()
  expect(told()).toEqual([[tip(9, 1)]])
})
