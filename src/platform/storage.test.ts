import { expect, test, vi } from 'vitest'
import { storage } from './storage'

test('what finds no room holds until the app closes, and leaves no outdated value for the next start', () => {
  storage.set('step', 'first')
  const full = vi.spyOn(localStorage, 'setItem').mockImplementation(() => {
    throw new DOMException('No room', 'QuotaExceededError')
  })
  storage.set('step', 'second')
  expect(storage.get('step')).toBe('second')
  expect(localStorage.length).toBe(0)
  storage.clear()
  expect(storage.get('step')).toBeUndefined()
  full.mockRestore()
})
