/*
 * Mounts the schedule log with a stubbed list call and counts how often it loads.
 */
import { config, flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { $api } from '@/api'
import type { ApiCallResult } from '@/api/request'
import ScheduleLog from './schedule-log.vue'

// Puts `$api` on the instance of each component mounted here.
config.global.mocks = { $api }

test('the log is loaded anew with its schedule', async () => {
  const item = { title: '晨会', start_time: '', end_time: '', can_finish: true, edit: true, delete: true }
  const answer = [null, { data: { code: 1, msg: '', data: { rows: [], total: 0 } } }] as unknown
  const listApi = vi.fn(async () => answer as ApiCallResult<{ rows: []; total: number }>)
  const log = mount(ScheduleLog, {
    props: { id: 5, item, listApi },
    global: { stubs: ['dynamic-publish-popup'] },
  })
  await flushPromises()
  expect(listApi).toHaveBeenCalledTimes(1)
  // The copy has the same fields, so the new object alone has to set off the second load.
  await log.setProps({ item: { ...item } })
  expect(listApi).toHaveBeenCalledTimes(2)
})
