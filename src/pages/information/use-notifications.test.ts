/*
 * Follows a list of notifications against the local server while new ones arrive, older pages load
 * and records change. Ids are counted from the first notification, so that expected rows read as
 * plain runs of numbers.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { tell } from '../../../server/rules/notifications'
import type { Service } from '../../../server/service'
import { signIn, startLocalEdition } from '../../../server/testing'
import { useNotifications } from './use-notifications'

let service: Service
beforeEach(async () => {
  // Only the date is faked; real timers go on, so awaited work can still finish.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2027-01-01T08:00') })
  service = startLocalEdition()
  await signIn()
  service.firm.notifications.length = 0
})

function tellMany(count: number) {
  for (let index = 0; index < count; index++) {
    // A minute between notifications gives each a time of its own, as times are kept to the
    // second.
    vi.setSystemTime(Date.now() + 60_000)
    tell(service, 1001, {
      category: 'party',
      type_code: 'party_study',
      type_name: '',
      title: '',
      relate_id: 9,
    })
  }
}

test('takes in all that is new while the older pages go on where they were', async () => {
  tellMany(25)
  const { rows, list, lookForNew, markRead, update } = useNotifications('party', () => {})
  const [first] = service.firm.notifications
  const ids = () => rows.value.map(({ id }) => id - first.id + 1)
  const upTo = (last: number, count: number) =>
    Array.from({ length: count }, (_, index) => last - count + 1 + index)
  await list.refresh()
  expect(ids()).toEqual(upTo(25, 10))

  tellMany(24)
  await lookForNew()
  // The look needs three pages, of 10, 10 and 4, and the rows now run from 16 to 49.
  expect(ids()).toEqual(upTo(49, 34))
  // Older pages go on below 16 despite the 24 new rows: first 6 to 15, then 1 to 5, which ends the
  // list.
  await list.loadMore()
  expect(list.finished.value).toBe(false)
  await list.loadMore()
  expect(ids()).toEqual(upTo(49, 49))
  expect(list.finished.value).toBe(true)

  markRead(first.id + 48)
  expect(rows.value.at(-1)!.status).toBe(2)
  service.firm.notifications[3].approve_status = 2
  await update(9)
  expect(rows.value.map(({ approve_status }) => approve_status).indexOf(2)).toBe(3)
})

test('what came during a failed look is found by the next one', async () => {
  const refused = vi.fn()
  const { rows, lookForNew } = useNotifications('party', refused)
  tellMany(1)
  vi.spyOn($api.remind, 'getListForApp').mockResolvedValueOnce([null, { data: { code: 0 } }] as never)
  await lookForNew()
  expect(refused).toHaveBeenCalledOnce()
  vi.setSystemTime(Date.now() + 60_000)
  // The refused look did not move its starting time, so this one still asks from before the
  // notification.
  await lookForNew()
  expect(rows.value).toHaveLength(1)
})
