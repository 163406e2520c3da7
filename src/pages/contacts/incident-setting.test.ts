/*
 * Mounts the setting page with areas preselected through its query, taps as a user would and
 * compares the names stored for person 1001. Five areas are refused and leave the record
 * untouched.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { mountPages, tap } from '@/platform/pages/testing'
import type { Service } from '../../../server/service'
import { signIn, startLocalEdition } from '../../../server/testing'
import IncidentSetting from './incident-setting.vue'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

const names = () => service.firm.people.find(({ id }) => id === 1001)!.expertise_names

test('at most four areas of the catalogue are kept', async () => {
  const before = names()
  // Code 2 arrives as a string among numbers and must still count. Tapping 合同纠纷 then takes one of
  // five away, so four are saved.
  const areas = [1, '2', 3, 4, 5].map((code) => ({ code, name: '' }))
  const query = `params=${encodeURIComponent(JSON.stringify(areas))}`
  await mountPages({ '/pages/contacts/incident-setting': IncidentSetting }, query)
  await tap('保存')
  await vi.waitFor(() => expect(document.body.textContent).toContain('最多选择4项'))
  expect(names()).toEqual(before)

  await tap('合同纠纷')
  await tap('保存')
  await vi.waitFor(() => expect(names()).toEqual(['婚姻家事', '继承', '劳动争议', '工伤']))
})
