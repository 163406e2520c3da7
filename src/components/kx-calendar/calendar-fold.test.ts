/*
 * Plays pointer gestures on a calendar fold and reads from the handle's `aria-expanded` whether it
 * ended unfolded. Time is faked, so the settling after a gesture can be run to its end at once.
 */
import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import CalendarFold from './calendar-fold.vue'

/** A window in which a pixel is one rpx. */
vi.mock('@/platform/device', () => ({ getSystemInfo: () => ({ windowWidth: 750 }) }))

vi.useFakeTimers()

/**
 * With a pull of 0, 9 px down gives a height of 109, which is above the strip's 100 and unfolds
 * it.
 */
const ownMeasures = { byHandle: true, measures: { strip: 100, grid: 710, lift: 122, pull: 0 } }

test.each([
  ['a short pull down leaves it folded', false, [50], false],
  ['a longer one unfolds it', false, [30, 70], true],
  ['a short push up leaves it unfolded', true, [-50], true],
  ['a longer one folds it', true, [-30, -70], false],
  ['a finger that turns back beyond the end folds at once', false, [400, 900, 880, 800], false],
  ['a tremble on lifting the finger does not count', false, [200, 300, 299], true],
  ['a swipe sideways is not a fold', true, [0], true],
  ['any pull at the handle unfolds it', false, [9], true, ownMeasures],
])('%s', async (_, unfolded, moves, expected, props?: typeof ownMeasures) => {
  const fold = mount(CalendarFold, { props: { row: 2, ...props }, attachTo: document.body })
  const handle = fold.get('button')
  const isUnfolded = () => handle.attributes('aria-expanded') === 'true'
  if (unfolded) await handle.trigger('click')
  // Ends the settling after the click; while `moving` is set, `hold` would start from the measured
  // layout and not from the resting shape.
  vi.runAllTimers()

  // A move of 0 stands for the sideways swipe: it goes 100 px along x and none along y.
  const point = (clientY: number) => ({ pointerId: 1, clientX: clientY ? 0 : 100, clientY })
  const touched = fold.get(props ? '.grip' : '.calendar-fold')
  await touched.trigger('pointerdown', { pointerId: 1, clientX: 0, clientY: 0 })
  for (const y of moves) await touched.trigger('pointermove', point(y))
  await touched.trigger('pointerup', point(moves.at(-1)!))
  expect(isUnfolded()).toBe(expected)
})

test.each([
  ['down', 9],
  ['up', -9],
])('a tap that slips %s a little turns it once', async (_, clientY) => {
  const fold = mount(CalendarFold, { props: { row: 2, ...ownMeasures }, attachTo: document.body })
  const handle = fold.get('button')
  const tap = async () => {
    const grip = fold.get('.grip')
    await grip.trigger('pointerdown', { pointerId: 1, clientX: 0, clientY: 0 })
    await grip.trigger('pointermove', { pointerId: 1, clientX: 0, clientY })
    await grip.trigger('pointerup', { pointerId: 1, clientX: 0, clientY })
    // A browser sends a click after the pointer is lifted. Going down, the pull has already
    // unfolded it and the click must be ignored; going up, the height stays at 100 and the click
    // does the turning.
    await handle.trigger('click')
    // Ends `moving`, without which the next tap's click could be taken for a part of this one.
    vi.runAllTimers()
    return handle.attributes('aria-expanded')
  }
  expect([await tap(), await tap()]).toEqual(['true', 'false'])
})
