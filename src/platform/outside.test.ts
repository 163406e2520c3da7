/*
 * Runs `keepFile` on stubbed devices and counts the calls to `saveFile`, which tell a saved file
 * from a shared one.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { saveFile } from './files'
import { keepFile } from './outside'

vi.mock('./files', () => ({ saveFile: vi.fn() }))
vi.mock('./device', () => ({ platformName: 'ios' }))
// Without the clearing, the save of the third row would still count in the fourth, making 2.
afterEach(() => {
  vi.unstubAllGlobals()
  vi.clearAllMocks()
})

const canShare = () => true
const leave = async () => {
  throw new DOMException('', 'AbortError')
}

test.each([
  ['an iPhone offers its share sheet', { maxTouchPoints: 5, canShare }, 'shared', 0],
  ['who leaves the sheet has kept nothing', { maxTouchPoints: 5, canShare, share: leave }, undefined, 0],
  ['an iPhone without one saves it', { maxTouchPoints: 5 }, 'saved', 1],
  ['a Mac saves it', { maxTouchPoints: 0, canShare }, 'saved', 1],
])('to keep a picture, %s', async (_, device, outcome, saved) => {
  // The row's fields come last, so its own `share` replaces the one that succeeds.
  vi.stubGlobal('navigator', { share: async () => {}, ...device })
  expect(await keepFile(new File(['x'], '收款码.png'))).toBe(outcome)
  expect(saveFile).toHaveBeenCalledTimes(saved)
})
