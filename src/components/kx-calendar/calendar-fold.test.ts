import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import CalendarFold from './calendar-fold.vue'

/** A window in which a pixel is one rpx. */
vi.mock('@/platform/device', () => ({ getSystemInfo: () => ({ windowWidth: 750 }) }))

vi.useFakeTimers()

test.each([
  ['a short pull down leaves it folded', false, [50], false],
  ['a longer one unfolds it', false, [30, 70], true],
  ['a short push up leaves it unfolded', true, [-50], true],
  ['a longer one folds it', true, [-30, -70], false],
  ['a finger that turns back beyond the end folds at once', false, [400, 900, 880, 800], false],
  ['a tremble on lifting the finger does not count', false, [200, 300, 299], true],
  ['a swipe sideways is not a fold', true, [0], true],
])('%s', async (_, unfolded, moves, expected) => {
  const fold = mount(CalendarFold, { props: { row: 2, watermark: '2027-01' }, attachTo: document.body })
  const handle = fold.get('button')
  const isUnfolded = () => handle.attributes('aria-expanded') === 'true'
  if (unfolded) await handle.trigger('click')
  vi.runAllTimers()

  const point = (clientY: number) => ({ pointerId: 1, clientX: clientY ? 0 : 100, clientY })
  await fold.trigger('pointerdown', { pointerId: 1, clientX: 0, clientY: 0 })
  for (const y of moves) await fold.trigger('pointermove', point(y))
  await fold.trigger('pointerup', point(moves.at(-1)!))
  expect(isUnfolded()).toBe(expected)
})
