/*
 * Mounts the case page beside an empty second page and drives it against the local edition of the
 * server. The two spies let calls through and count them, except where a test replaces the next
 * answer. Leaving for the other page and coming back makes the case page show again, which is what
 * triggers its reloads.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { emit } from '@/platform/bus'
import { navigateBack, navigateTo } from '@/platform/pages'
import { mountPages, settle } from '@/platform/pages/testing'
import { signIn, startLocalEdition } from '../../../../server/testing'
import CasePage from './index.vue'

const getDetail = vi.spyOn($api.project, 'getDetail')
const getActivity = vi.spyOn($api.project, 'getDynamicLogList')

beforeEach(async () => {
  startLocalEdition()
  await signIn()
  // Clears the counts of the test before, since the tests compare exact numbers of calls.
  getDetail.mockClear()
  getActivity.mockClear()
})

async function openCase(query = '') {
  const { top } = await mountPages(
    { '/pages/case/detail/index': CasePage, '/other': { render: () => undefined } },
    `id=5001${query}`,
  )
  // The tabs depend on the loaded record, so the first one marks the end of loading.
  await vi.waitFor(() => expect(top().find('[role=tab]').exists()).toBe(true))
  const tab = () => top().get('[role=tab][aria-selected=true]').text()
  return { top, tab }
}

async function leaveAndReturn() {
  navigateTo({ url: '/other' })
  await settle()
  navigateBack()
  await settle()
}

test('opens with one call, which fills header and overview', async () => {
  const { top, tab } = await openCase()
  expect(tab()).toBe('概述')
  expect(top().text()).toContain('案件进度')
  expect(top().text()).toContain('基本信息')
  expect(getDetail).toHaveBeenCalledOnce()
})

// A wanted tab may be a key or a position from 0: with 动态 in second place, 2 is 文件.
test.each([
  ['relatedDoc', '文件'],
  ['2', '文件'],
  ['0', '概述'],
  ['vipRight', '概述'],
])('the wanted tab "%s" opens the case on %s', async (wanted, label) => {
  const { tab } = await openCase(`&tab=${wanted}`)
  expect(tab()).toBe(label)
})

test('renews the record and the open tab at each show, and keeps both when it is refused', async () => {
  const { top, tab } = await openCase('&tab=dynamic')
  await vi.waitFor(() => expect(top().text()).toContain('发布了动态'))
  // Set after the first load, so the refusals hit the calls made on return.
  getDetail.mockResolvedValueOnce([{ errMsg: 'request:fail' }])
  getActivity.mockResolvedValueOnce([{ errMsg: 'request:fail' }])
  await leaveAndReturn()
  // Two calls each, opening and return, prove that the old content outlived a real request.
  expect([getDetail.mock.calls.length, getActivity.mock.calls.length]).toEqual([2, 2])
  expect(tab()).toBe('动态')
  expect(top().text()).toContain('发布了动态')
})

test('loads anew with its skeleton when another page has changed the overview', async () => {
  const { top } = await openCase()
  navigateTo({ url: '/other' })
  await settle()
  emit('reft-overview')
  // A promise that never settles keeps the page loading, so the skeleton can be seen.
  getDetail.mockReturnValueOnce(new Promise(() => {}))
  navigateBack()
  await settle()
  expect(top().find('.case-detail-skeleton').exists()).toBe(true)
  expect(getDetail).toHaveBeenCalledTimes(2)
})
