/*
 * Tests that the to-do list asks the server for what its tabs and filter panel show. A spy on the
 * list call records each query, and the checks look at the latest one. Scrolling is replaced by
 * reachEnd, which a test calls to bring up the next page.
 */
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
  // This observer reports nothing by itself, so further pages load only when a test wants them.
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      constructor(report: (sightings: object[]) => void) {
        // Each new observer takes over reachEnd, so it speaks to the one built last.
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

test('the list follows what the panel shows, however it is closed', async () => {
  const load = vi.spyOn($api.todo, 'list')
  const { top } = await mountPages({ '/pages/wait-done/wait-done': WaitDone })
  const cards = () => top().findAll('.to-do')
  await vi.waitFor(() => expect(cards()).toHaveLength(10))

  reachEnd()
  await vi.waitFor(() => expect(cards().length).toBeGreaterThan(10))
  expect(load.mock.lastCall![0]).toMatchObject({ type: 0, page: 2 })

  const shade = () => top().find('.cascader-menu-shade').trigger('click')
  // The panel is closed once by its shade and once by tapping 筛选 again; both must apply the
  // choice.
  for (const [name, type, close] of [
    ['任务', 2, shade],
    ['全部', 0, () => tap('筛选')],
  ] as const) {
    await tap('筛选')
    await tap(name)
    await close()
    await settle()
    // Page 2 was loaded before, so page 1 shows that a new filter starts the list over.
    expect(load.mock.lastCall![0]).toMatchObject({ type, page: 1 })
  }
  await tap('已完成')
  expect(load.mock.lastCall![0]).toMatchObject({ tab: 2, type: 0, finish_time: -1 })
})
