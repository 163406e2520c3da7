import { config } from '@vue/test-utils'
import { createPinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { mountPages, settle, tap } from '@/platform/pages/testing'
import { signIn, startLocalEdition } from '../../../server/testing'
import WaitDone from './wait-done.vue'

/** Tells the list that its end is in sight. */
let reachEnd: () => void
beforeEach(async () => {
  vi.spyOn(console, 'log').mockReturnValue()
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      constructor(report: (sightings: object[]) => void) {
        reachEnd = () => report([{ isIntersecting: true }])
      }
      observe() {}
      disconnect() {}
    },
  )
  startLocalEdition()
  config.global.plugins = [createPinia()]
  await signIn()
})

test('a choice that was not confirmed waits for the next look at the list', async () => {
  const load = vi.spyOn($api.todo, 'list')
  const { top } = await mountPages({ '/pages/wait-done/wait-done': WaitDone })
  const cards = () => top().findAll('.to-do')
  await vi.waitFor(() => expect(cards()).toHaveLength(10))

  await tap('筛选')
  await tap('任务')
  await top().find('.cascader-menu-shade').trigger('click')
  reachEnd()
  await vi.waitFor(() => expect(cards().length).toBeGreaterThan(10))
  expect(load.mock.lastCall![0]).toMatchObject({ type: 0, page: 2 })

  document.dispatchEvent(new Event('visibilitychange'))
  await settle()
  expect(load.mock.lastCall![0]).toMatchObject({ type: 2, page: 1 })
  await tap('已完成')
  expect(load.mock.lastCall![0]).toMatchObject({ tab: 2, type: 0, finish_time: -1 })
})
