/*
 * Checks the speed text of a transfer and the type taken from a file name.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { fileSpeedCounter, localFileRecord } from './file-utils'

afterEach(() => vi.useRealTimers())

// A unit changes only above 1024, so exactly 1024 bytes a second stay in b/s. M/s is the last
// unit, hence 5120.0M/s.
test.each([
  [1024, 1000, '1024.0b/s'],
  [1536, 1000, '1.5k/s'],
  [3_145_728, 1000, '3.0M/s'],
  [5 * 1024 ** 3, 1000, '5120.0M/s'],
  [0, 2000, '0.0b/s'],
  [1000, 0, undefined],
])('%i bytes in %i ms are %s', (bytes, milliseconds, text) => {
  // Must come before the counter, which notes its starting time when it is created.
  vi.useFakeTimers()
  const counter = fileSpeedCounter()
  vi.advanceTimersByTime(milliseconds)
  expect(counter.progressHandle({ bytes })).toBe(text)
})

test.each([
  ['合同.v2.DOCX', 'docx'],
  ['README', ''],
  ['合同.', ''],
])('the type of %s is "%s"', (name, type) => {
  expect(localFileRecord(new File([''], name), 'blob:1').imagetype).toBe(type)
})
