/*
 * Opens a cascader with a very large tree and measures how soon taps are answered. Few rows may be
 * in the document at a time, both after the tree has been opened and ticked and after a scroll to
 * its end.
 */
import { expect, test } from 'vitest'
import { openBlock } from './browser'

/** A pause that a finger notices, with room for a busy machine. */
const noticeable = 300

test('a tree of 20,000 entries opens, ticks and scrolls at once, since it draws only what is near', async () => {
  const { page, block } = await openBlock('f-cascader')
  const rows = block.locator('.tree-row')
  await rows.first().waitFor()

  /** Milliseconds from a tap to the picture that answers it. */
  const tap = (selector: string, index: number) =>
    page.evaluate(
      async ([selector, index]) => {
        const start = performance.now()
        document.querySelectorAll<HTMLElement>(`.f-cascader ${selector}`)[index as number].click()
        // A frame callback runs before the frame is painted. The timeout set within it runs later,
        // so the measured time includes the work of drawing.
        await new Promise((painted) => requestAnimationFrame(() => setTimeout(painted)))
        return performance.now() - start
      },
      [selector, index],
    )

  expect(await tap('.tree-row-text', 0)).toBeLessThan(noticeable)
  expect(await tap('.tree-row-text', 1)).toBeLessThan(noticeable)
  expect(await tap('[role="checkbox"]', 0)).toBeLessThan(noticeable)
  // One tick has to show on more than ten drawn rows, while fewer than a hundred are drawn in
  // total.
  await expect.poll(() => rows.locator('[aria-checked="true"]').count()).toBeGreaterThan(10)
  expect(await rows.count()).toBeLessThan(100)

  await block.locator('.frame').evaluate((frame) => frame.scrollTo(0, frame.scrollHeight))
  await rows.getByText('台州市').waitFor()
  expect(await rows.count()).toBeLessThan(100)
})
