/*
 * Makes localStorage refuse writes halfway through, so that the newer values live in memory alone,
 * and compares what is read back with what the browser still holds.
 */
import { expect, test, vi } from 'vitest'
import { ownKey, storage } from './storage'

test('what finds no room holds until the app closes, and leaves no outdated value for the next start', () => {
  storage.set('step', 'first')
  storage.set(ownKey('text'), 'first')
  const full = vi.spyOn(localStorage, 'setItem').mockImplementation(() => {
    throw new DOMException('No room', 'QuotaExceededError')
  })
  storage.set('step', 'second')
  storage.set(ownKey('text'), 'second')
  expect([storage.get('step'), storage.get(ownKey('text'))]).toEqual(['second', 'second'])
  // What waits for its user is better outdated than lost.
  expect(Object.values(localStorage)).toEqual(['"first"'])
  // The browser's copy of this key is already gone, so clearing has to empty the memory too.
  storage.clear()
  expect(storage.get('step')).toBeUndefined()
  full.mockRestore()
})
