/*
 * Mounts each page while the service refuses, then presses its retry button once the service
 * answers normally again. The table gives every page its query and a text that may appear only
 * after a successful load.
 */
import type { Component } from 'vue'
import { expect, test, vi } from 'vitest'
import SelectList from '@/page-template/selectable-list/select-list.vue'
import { mountPages } from '@/platform/pages/testing'
import { signIn, startLocalEdition } from '../../../server/testing'
import DeviceIndex from '../auth/device-index.vue'
import DeviceInfo from '../auth/device-info.vue'
import AddDistrict from '../set/district/add-district.vue'
import Agreement from './agreement.vue'
import FeedbackDetail from './feedback/detail.vue'
import ServesEdit from './my-serves-edit.vue'

vi.mock('@/utils/name-groups')

test.each<[string, Component, query: string, content: string]>([
  ['the devices', DeviceIndex, '', '当前设备'],
  ['a device', DeviceInfo, 'id=1', '登录地点'],
  ['a legal text', Agreement, 'code=privacy_policy', '我们收集的信息'],
  ['a feedback', FeedbackDetail, 'id=9303', '问题描述'],
  ['a service product', ServesEdit, 'id=8301', '重选'],
  ['the cities', AddDistrict, '', '合肥市'],
  ['the levels of a case', SelectList, '', '服务类型'],
])('%s can be asked for again after a refusal', async (_, page, query, content) => {
  // Signing in comes before the refusals start, so that the page's own loads are what fails.
  const service = startLocalEdition()
  await signIn()
  service.disturbance.mode = 'refusing'
  await mountPages({ '/page': page }, query)
  const retry = await vi.waitUntil(() => document.querySelector<HTMLElement>('.load-state button'))
  // Without this check, the wait below could pass on text that was there all along.
  expect(document.body.textContent).not.toContain(content)
  service.disturbance.mode = 'normal'
  retry.click()
  await vi.waitFor(() => expect(document.body.textContent).toContain(content))
  // The content must replace the error state, not stand beside it.
  expect(document.querySelector('.load-state')).toBeNull()
})
