/*
 * Mounts a single team card and checks that a click on the area around the names emits `open`, and
 * does so exactly once.
 */
import { mount } from '@vue/test-utils'
import { createPinia } from 'pinia'
import { expect, test } from 'vitest'
import type { ScheduleRecord } from '@/api/schedule-record'
import TeamSchedule from './team-schedule.vue'

test('a tap beside the names opens the item too', async () => {
  const row = {
    id: 1,
    title: '晨会',
    admin_info: [{ id: 1001, name: '沈亦舟', status: 1 }],
  } as ScheduleRecord
  const card = mount(TeamSchedule, { props: { row }, global: { plugins: [createPinia()] } })
  await card.get('.people').trigger('click')
  expect(card.emitted('open')).toHaveLength(1)
})
