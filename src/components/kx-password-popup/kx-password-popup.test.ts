/*
 * Types into the popup's hidden-value field and checks when `ok` is called and what the cells
 * show. Each input event carries the whole text of the field, not one more digit. Fake timers
 * stand in for the second that the popup takes to reset after closing.
 */
import { enableAutoUnmount, mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import KxPasswordPopup from './kx-password-popup.vue'

enableAutoUnmount(afterEach)
beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

async function type(text: string) {
  const field = document.querySelector<HTMLInputElement>('.kx-password-field')!
  field.value = text
  field.dispatchEvent(new Event('input'))
  await nextTick()
}

const shown = () => ({
  title: document.querySelector('h2')!.textContent!.trim(),
  amount: document.querySelector('.amount')!.textContent,
  cells: document.querySelectorAll('.cells i').length,
  filled: document.querySelectorAll('.cells .filled').length,
})

test('hands the password over with its last digit, and is empty for the next try', async () => {
  const ok = vi.fn()
  mount(KxPasswordPopup).vm.open({ ok })
  // Seven digits, one short of the default length of eight, so nothing is handed over yet.
  await type('2027010')
  expect(ok).not.toHaveBeenCalled()
  for (const text of ['20270101', '20270102']) {
    await type(text)
    expect([document.querySelector<HTMLInputElement>('.kx-password-field')!.value, shown().filled]).toEqual([
      '',
      0,
    ])
  }
  expect(ok.mock.calls).toEqual([['20270101'], ['20270102']])
})

test('a digit too many is not the first of the next try', async () => {
  let answer = () => {}
  // Keeps the first try pending until `answer` is called, so that the test decides when typing is
  // possible again.
  mount(KxPasswordPopup).vm.open({ ok: () => new Promise<void>((resolve) => (answer = resolve)) })
  await type('20270101')
  await type('1')
  expect(shown().filled).toBe(0)
  answer()
  await nextTick()
  // One filled cell, not two, shows that the `1` typed while waiting was dropped and not kept for
  // later.
  await type('2')
  expect(shown().filled).toBe(1)
})

test('rests a second after closing, and an earlier opening starts from rest', async () => {
  const { open, handleClose } = mount(KxPasswordPopup).vm
  open({ title: '请输入交易密码', amount: 500, length: 6 })
  await type('123')
  expect(shown()).toEqual({ title: '请输入交易密码', amount: '¥500', cells: 6, filled: 3 })

  handleClose()
  // 400 ms into the second of rest. The new opening has to call off the pending reset, or the 2000
  // ms below would wipe its amount and its two digits.
  await vi.advanceTimersByTimeAsync(400)
  open({ amount: 80 })
  await type('12')
  await vi.advanceTimersByTimeAsync(2000)
  // The title goes back to its default because this opening names none, while the six cells of the
  // earlier opening stay, even after the rest below.
  expect(shown()).toEqual({ title: '请输入密码', amount: '¥80', cells: 6, filled: 2 })

  handleClose()
  await vi.advanceTimersByTimeAsync(1000)
  expect(shown()).toEqual({ title: '请输入密码', amount: '¥0', cells: 6, filled: 0 })
})
