import { createApp } from 'vue'
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { uploadEntry } from '@/api/upload'
import { fileAddress } from '@/platform/files'
import { getCurrentPages, navigateTo } from '@/platform/pages'
import { mountPages } from '@/platform/pages/testing'
import { storage } from '@/platform/storage'
import { createStore } from '@/store'
import { useBadgeStore } from '@/store/modules/badge'
import { signIn, startLocalEdition } from '../../server/testing'
import { endLogin } from './login'
import { fakeSleep } from './plain'
import { getUserInfo, setUserInfo } from './userInfo'

const page = () => null
beforeEach(async () => {
  storage.clear()
  createApp({}).use(createStore())
  startLocalEdition()
  await mountPages({
    '/pages/login/login': page,
    '/pages/index/index': page,
    '/pages/personal/forget-password': page,
  })
})

// The three requests start before `endLogin` and are awaited after it, so their answers arrive
// with no login left. They must not bring back the user or the badge counts.
test('nothing of a user is left after the login, nor comes later', async () => {
  await signIn()
  const badge = useBadgeStore()
  await badge.updateWaitOrderCount()
  expect(badge.badgeTotalCount).toBeGreaterThan(0)
  const late = [setUserInfo(), badge.updateWaitOrderCount(), badge.updateApproveCount()]
  endLogin()
  await Promise.all(late)
  expect([getUserInfo(), badge.badgeTotalCount, badge.waitApproveCount]).toEqual([undefined, 0, 0])
})

// Removing `userInfo` leaves the token in place, which covers an upload begun before the user's
// details have arrived.
test.each([true, false])(
  'an upload ends with its login, whether the user is known yet: %s',
  async (isKnown) => {
    await signIn()
    if (!isKnown) storage.remove('userInfo')
    const { outcome } = uploadEntry(
      { url: fileAddress(new File(['…'], '起诉状.pdf')), filename: '起诉状' },
      () => {},
    )
    // A second user signs in before the outcome is read, so the upload must stay aborted even
    // though a token is stored again.
    endLogin({ stay: true })
    await signIn('13800000005')
    expect(await outcome).toEqual({ failure: 'aborted' })
  },
)

test('a user without a login may stay on the page for a forgotten password', async () => {
  navigateTo({ url: '/pages/personal/forget-password' })
  await $api.user.getUserMine()
  // `endLogin` opens the login page from a timer, so the route is read only after a wait.
  await fakeSleep(300)
  expect(getCurrentPages().at(-1)!.route).toBe('pages/personal/forget-password')
})
