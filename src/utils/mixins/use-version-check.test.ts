/*
 * Runs the version check against a mocked server whose newest version each step sets through
 * `offer`, with 1.2.0 installed. The steps build on one another, because the closed version is
 * remembered outside the composable.
 */
import { nextTick } from 'vue'
import { expect, test, vi } from 'vitest'
import { useVersionCheck } from './use-version-check'

const server = vi.hoisted(() => ({ newest: {} as object }))

vi.mock('@/api', () => ({
  $api: { admin: { getNewestVersion: async () => [null, { data: { code: 1 }, result: server.newest }] } },
}))
vi.mock('@/platform/app-update', () => ({ installedVersion: () => '1.2.0', fetchUpdate: vi.fn() }))

const offer = (version: string) => (server.newest = { is_update: true, update_type: 1, version })

test('offers neither what is installed nor, until somebody asks, what was closed', async () => {
  const { checkUpdate, updateModalIsShow } = useVersionCheck()
  offer('1.2.0')
  expect(await checkUpdate({ byHand: true })).toMatchObject({ is_update: false })
  expect(updateModalIsShow.value).toBe(false)

  offer('1.3.0')
  await checkUpdate()
  expect(updateModalIsShow.value).toBe(true)
  updateModalIsShow.value = false
  // The watcher that remembers 1.3.0 as closed runs on the next flush, so the second check has to
  // wait for it.
  await nextTick()

  const next = useVersionCheck()
  await next.checkUpdate()
  expect(next.updateModalIsShow.value).toBe(false)
  await next.checkUpdate({ byHand: true })
  expect(next.updateModalIsShow.value).toBe(true)
})
