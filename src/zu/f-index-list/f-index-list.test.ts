/*
 * Checks an index list together with its letter bar: which letter is marked while scrolling, where
 * a touched letter leads, and how many rows are drawn. The test DOM has no layout, so the setup
 * works out heights and positions from the groups' order, the styled heights and the scroll
 * position. The helper indexList mounts the groups and turns letter numbers into pointer
 * positions, so tests speak of letters and scroll offsets.
 */
import { enableAutoUnmount, mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import * as device from '@/platform/device'
import FIndexList, { type IndexItem } from './f-index-list.vue'

const titleHeight = 30
const rowHeight = 52
const letterHeight = 20

/** On a phone 375 px wide, whose list is as high as its styles say, with the bar's first letter at 100 px. */
beforeEach(() => {
  // The styled height is a number of units of 50 px each.
  const rowsHeight = (list: Element) => parseFloat((list as HTMLElement).style.height) * 50
  // A group's top is the sum of the titles and rows of the groups before it: after a group of 20
  // rows, 30 + 20 * 52 = 1070.
  const topOf = ({ previousElementSibling: before }: Element): number =>
    before ? topOf(before) + titleHeight + rowsHeight(before.querySelector('.long-list')!) : 0
  vi.spyOn(HTMLElement.prototype, 'offsetHeight', 'get').mockReturnValue(titleHeight)
  vi.spyOn(HTMLElement.prototype, 'offsetTop', 'get').mockImplementation(function (this: HTMLElement) {
    return topOf(this)
  } as () => number)
  vi.spyOn(HTMLElement.prototype, 'getBoundingClientRect').mockImplementation(function (this: HTMLElement) {
    if (this.matches('.long-list')) {
      // Scrolling moves the rows up, so the scroll position is taken off, as a browser would do.
      const { scrollTop } = this.closest('.f-index-list-scroll')!
      return new DOMRect(0, topOf(this.parentElement!) + titleHeight - scrollTop, 375, rowsHeight(this))
    }
    return new DOMRect(0, 100 + letterHeight * [...this.parentElement!.children].indexOf(this), 20, 20)
  } as () => DOMRect)
  vi.spyOn(HTMLElement.prototype, 'setPointerCapture').mockReturnValue()
})
afterEach(() => void vi.restoreAllMocks())
enableAutoUnmount(afterEach)

const group = (letter: string, rows: number) => ({
  letter,
  data: Array.from({ length: rows }, (_, index) => ({ name: `${letter}${index}` })),
})

function indexList(...groups: [string, number][]) {
  const list = mount(FIndexList<IndexItem>, {
    props: { list: groups.map((each) => group(...each)) },
    attachTo: document.body,
  })
  const scroller = list.get('.f-index-list-scroll')
  const bar = list.get('.f-index-bar')
  // Aims at the middle of a letter: letter 1 reaches from 120 to 140 px and is touched at 130.
  // Numbers below 0 or past the last letter lie outside the bar.
  const at = (letter: number) => ({ isPrimary: true, clientY: 100 + letterHeight * (letter + 0.5) })
  return {
    list,
    active: () => list.get('.f-index-bar-letter.active span').text(),
    top: () => scroller.element.scrollTop,
    scrollTo(top: number) {
      scroller.element.scrollTop = top
      return scroller.trigger('scroll')
    },
    touch: (letter: number) => bar.trigger('pointerdown', at(letter)),
    slide: (letter: number) => bar.trigger('pointermove', at(letter)),
    release: () => bar.trigger('pointerup', { isPrimary: true }),
  }
}

test('marks the group whose title reaches the top, also of groups that came later', async () => {
  const { list, active, scrollTo } = indexList(['A', 1])
  await list.setProps({ list: [group('B', 2), group('C', 20)] })
  expect(active()).toBe('B')
  const secondGroup = titleHeight + 2 * rowHeight
  // The second group starts at 30 + 2 * 52 = 134. Its letter is marked from 104 on, when its title
  // is one title height from the top, and not yet at 102.
  await scrollTo(secondGroup - titleHeight - 2)
  expect(active()).toBe('B')
  await scrollTo(secondGroup - titleHeight)
  expect(active()).toBe('C')
})

test('draws of thousands of rows only those near the window', async () => {
  const { list, scrollTo } = indexList(['A', 5000], ['B', 5000])
  // Puts row 3000 at the upper edge. Ten rows from there have to be drawn, but fewer than 100 in
  // all.
  await scrollTo(titleHeight + 3000 * rowHeight)
  const rows = list.findAll('.index-row').map((row) => row.text())
  expect(rows).toContain('A3000')
  expect(rows).toContain('A3009')
  expect(rows.length).toBeLessThan(100)
})

test('the bar goes to a letter, and again when the list was moved since', async () => {
  const { active, top, touch, release, scrollTo } = indexList(['A', 20], ['B', 1])
  const last = titleHeight + 20 * rowHeight
  for (let time = 0; time < 2; time++) {
    await touch(1)
    await release()
    expect([active(), top()]).toEqual(['B', last])
    // Plays the scroll event a browser sends after the jump. It must leave B marked, and the
    // scrolls after it must count again.
    await scrollTo(last)
    expect(active()).toBe('B')
    await scrollTo(0)
    expect(active()).toBe('A')
    await scrollTo(last)
    expect(active()).toBe('B')
  }
})

test('the bar follows the finger past its ends, with one short vibration for each letter', async () => {
  const vibrate = vi.spyOn(device, 'vibrate').mockReturnValue()
  const { active, touch, slide, release } = indexList(['A', 20], ['B', 20], ['C', 20])
  await touch(1)
  const marked = [active()]
  // 1.2 is still the second letter, -4 lies above the bar and 40 below it. The ends hold, so the
  // marks run B, B, A, A, C, C, and the three changes of letter make three vibrations.
  for (const letter of [1.2, 0, -4, 2, 40]) {
    await slide(letter)
    marked.push(active())
  }
  expect(marked).toEqual(['B', 'B', 'A', 'A', 'C', 'C'])
  expect(vibrate).toHaveBeenCalledTimes(3)
  await release()
  // Once the finger is up, moves no longer count.
  await slide(0)
  expect(active()).toBe('C')
})

test('only a finger that stays sees its letter large', async () => {
  vi.useFakeTimers()
  const { list, touch, slide, release } = indexList(['A', 20], ['B', 20])
  const bubble = () => list.find('.f-index-bar-bubble')
  await touch(0)
  await vi.advanceTimersByTimeAsync(49)
  await release()
  // Runs whatever timer might be left: a touch of 49 ms must not bring up the bubble afterwards.
  await vi.runAllTimersAsync()
  expect(bubble().exists()).toBe(false)

  await touch(0)
  await vi.advanceTimersByTimeAsync(50)
  // With the bubble up after 50 ms, sliding changes its letter at once.
  await slide(1)
  expect(bubble().text()).toBe('B')
  await release()
  expect(bubble().exists()).toBe(false)
  vi.useRealTimers()
})
