/*
 * Leaves the logs page open while the clock moves on, and checks that the requests made on return
 * use the new date.
 */
import dayjs from 'dayjs'
import { expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { navigateBack, navigateTo } from '@/platform/pages'
import { mountPages, settle, tap } from '@/platform/pages/testing'
import { signIn, startLocalEdition } from '../../../server/testing'
import DailyIndex from './index.vue'

test('left open overnight, the logs end with the new day', async () => {
  startLocalEdition()
  await signIn()
  const own = vi.spyOn($api.daily, 'getMyList')
  const team = vi.spyOn($api.daily, 'getTeamDailyListApp')
  await mountPages({ '/daily': DailyIndex, '/other': { render: () => null } })
  const sleepAbove = async (days: number) => {
    navigateTo({ url: '/other' })
    await settle()
    // Without fake timers this moves only the date, so waiting still works; the second call adds
    // to the first.
    vi.setSystemTime(dayjs().add(days, 'day').toDate())
    navigateBack()
    await settle()
  }
  // No month is longer than 31 days, so this reaches another month from whatever day the test
  // runs.
  await sleepAbove(31)
  expect(own).toHaveBeenLastCalledWith(expect.objectContaining({ month: dayjs().format('YYYY-MM') }))
  await tap('团队')
  await sleepAbove(1)
  const start_end_time = [expect.any(String), dayjs().format('YYYY-MM-DD')]
  expect(team).toHaveBeenLastCalledWith(expect.objectContaining({ start_end_time }))
})
