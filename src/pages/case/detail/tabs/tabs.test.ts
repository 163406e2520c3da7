/*
 * Checks three tabs of a case, for evidence, membership rights and lawsuit stages, each mounted
 * alone with the data its page would give it. `openTab` does this for any of them and returns
 * helpers that wait for a text or tap a button by the beginning of its label. The membership and
 * stage tests first change the service's records, since a tab shows only what it has loaded.
 */
import { h, type Component } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { mountPages } from '@/platform/pages/testing'
import type { Service } from '../../../../../server/service'
import { signIn, startLocalEdition } from '../../../../../server/testing'
import LawsuitList from './lawsuit-list.vue'
import TestimonyList from './testimony-list.vue'
import VipRight from './vip-right.vue'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

async function openTab<Tab extends Component>(tab: Tab, data: { id: number; category_id?: number }) {
  const { app } = await mountPages({ '/case': () => h(tab, { data }) })
  const shows = (text: string) => vi.waitFor(() => expect(app.text()).toContain(text))
  const tap = (label: string) =>
    app
      .findAll('button, [role=button]')
      .find((each) => each.text().startsWith(label))!
      .trigger('click')
  return { app, shows, tap }
}

test('evidence opens with the first kind, and a reload unfolds its groups', async () => {
  // Set before the tab opens, so that its first request is seen too.
  const load = vi.spyOn($api.project, 'getTestimonyList')
  const { app, shows, tap } = await openTab(TestimonyList, { id: 5001 })
  await shows('合同原件扫描件')
  expect(load).toHaveBeenLastCalledWith({ id: 5001, type: 1 })
  // Folds the group; only the reload brings its content back.
  await tap('收起')
  expect(app.text()).not.toContain('合同原件扫描件')
  await app.getComponent(TestimonyList).vm.resetPageToOne()
  await shows('合同原件扫描件')
  await tap('对方证据')
  await vi.waitFor(() => expect(load).toHaveBeenLastCalledWith({ id: 5001, type: 2 }))
})

test('a task can be started while one right is left, and a used one says so', async () => {
  const membership = service.firm.memberships[1]
  // A limit of 1 is used up here, so nothing can be started. The limits of 0 that are added below
  // mean no limit, which frees the button after a reload.
  membership.rights = [{ type: 7, limit: 1 }]
  const { app, shows, tap } = await openTab(VipRight, { id: membership.project_id })
  await shows('已用完')
  expect(app.text()).toContain('剩余0/1次')
  // The element is kept, so the later check reads the same button after the reload.
  const start = app.get<HTMLButtonElement>('.f-button').element
  expect(start.disabled).toBe(true)
  membership.rights.push({ type: 1, limit: 0 }, { type: 2, limit: 0 }, { type: 6, limit: 0 })
  await app.getComponent(VipRight).vm.resetPageToOne()
  await shows('不限次')
  expect(start.disabled).toBe(false)
  await tap('律师咨询')
  await shows('暂无咨询')
})

test('a stage names its parties, its court and its hearing as far as they are known', async () => {
  const [first] = service.firm.lawsuitStages
  const hearing = service.firm.schedules.find(({ stage_id }) => stage_id === first.id)!
  // The service counts in seconds, Date.parse in milliseconds. Without a zone the text is taken as
  // local time, so 09:00 is shown wherever the test runs.
  hearing.start = hearing.end = Date.parse('2027-01-12T09:00') / 1000
  // Without positions the party is named alone, and an empty bench becomes a dash.
  Object.assign(first, { positions: {}, bench: [], site: '云畈区公安分局' })
  const { app, shows } = await openTab(LawsuitList, { id: first.project_id, category_id: 2 })
  await shows('全部2')
  const rows = app
    .get('.stage-card')
    .findAll('.kx-label')
    .map((row) => row.findAll(':scope > div').map((part) => part.text()))
  expect(rows).toEqual([
    ['开庭时间', '2027-01-12 09:00'],
    ['当事人', '杭州青檐建材有限公司'],
    ['受理机构', '云畈区公安分局'],
    ['案件编号', first.site_case_number],
    ['合议庭成员', '-'],
  ])
})
