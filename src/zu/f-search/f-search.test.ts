/*
 * Drives the search box on fake timers, since its reports wait for a pause in typing and its
 * buttons outlast the focus for a moment. `search` mounts it with a page that writes each text
 * back, and collects the five reported events in a single list, so that the tests can check their
 * order across events as well as their payloads.
 */
import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import FSearch from './f-search.vue'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

/** A search box whose page takes every text, with what it reported in order. */
function search(props: Record<string, unknown> = {}) {
  const heard: [string, ...unknown[]][] = []
  const listen = (name: string) => ({
    // The event name stands first in each entry and its arguments follow, so an event without
    // payload is recorded as ['Cancel'].
    [`on${name}`]: (...payload: unknown[]) => void heard.push([name, ...payload]),
  })
  const box = mount(FSearch, {
    props: {
      modelValue: '',
      'onUpdate:modelValue': (text: string) => box.setProps({ modelValue: text }),
      ...Object.assign({}, ...['Input', 'Change', 'Search', 'Cancel', 'Click'].map(listen)),
      ...props,
    },
  })
  const button = (text: string) => box.findAll('button').find((each) => each.text() === text)
  return { box, heard, button, input: box.get('input') }
}

test('reports typed text once, after the quiet time', async () => {
  const { heard, input } = search()
  // The texts come at 0, 200 and 400 ms. Each pause is shorter than the quiet time, so every text
  // replaces the one waiting before it. At 600 ms nothing has been heard, and at 700 ms, 300 after
  // the last text, only that one is reported.
  for (const text of ['合', '合同', '合同法']) {
    await input.setValue(text)
    await vi.advanceTimersByTimeAsync(200)
  }
  expect(heard).toEqual([])
  await vi.advanceTimersByTimeAsync(100)
  expect(heard).toEqual([
    ['Input', '合同法'],
    ['Change', '合同法'],
  ])
})

test('hands the text of the field to who confirms, before the bound value has it', async () => {
  const onConfirm = vi.fn()
  const { box, input } = search({ onConfirm })
  await input.setValue('合同')
  await input.trigger('keydown', { key: 'Enter' })
  expect(onConfirm).toHaveBeenCalledExactlyOnceWith({ detail: { value: '合同' } })
  // No time has passed on the fake clock, so the typed text is still waiting and only the field
  // itself has it.
  expect(box.props('modelValue')).toBe('')
})

test('clearing drops what was still to be reported', async () => {
  const { box, heard, input } = search()
  await input.trigger('focus')
  await input.setValue('合同')
  await box.get('[aria-label="清空"]').trigger('click')
  // Running every timer proves that the typed text is gone for good and not merely late.
  await vi.runAllTimersAsync()
  expect(heard).toEqual([
    ['Input', ''],
    ['Change', ''],
  ])
  expect(input.element.value).toBe('')
})

test('cancels first and reports the empty text then', async () => {
  const { heard, button } = search({ modelValue: '合同' })
  await button('取消')!.trigger('click')
  await nextTick()
  expect(heard).toEqual([['Cancel'], ['Input', ''], ['Change', '']])
})

test('the buttons that need the focus outlast it long enough to be tapped', async () => {
  const { input, button } = search()
  expect(button('取消')).toBeUndefined()
  await input.trigger('focus')
  await input.trigger('blur')
  // The button must still be there 49 ms after the blur and be gone at 50, which gives a tap that
  // itself takes the focus away time to land.
  await vi.advanceTimersByTimeAsync(49)
  expect(button('取消')).toBeDefined()
  await vi.advanceTimersByTimeAsync(1)
  expect(button('取消')).toBeUndefined()
})

test.each([
  ['nothing', { showCancelBtn: false }, [], []],
  ['always searches', { showSearchBtn: true }, ['搜索'], ['搜索']],
  ['searches on focus', { alwaysShowClose: true, showSearchBtn: true }, [], ['搜索']],
  ['searches on focus and cancels', { alwaysShowClose: true }, ['取消'], ['搜索', '取消']],
])('buttons beside a text: %s', async (_, props, atRest, focused) => {
  const { box, input } = search({ modelValue: '合同', ...props })
  // Buttons without text of their own are filtered out, so only the labelled ones are compared.
  const shown = () =>
    box
      .findAll('button')
      .map((each) => each.text())
      .filter(Boolean)
  expect(shown()).toEqual(atRest)
  await input.trigger('focus')
  expect(shown()).toEqual(focused)
})

test('a disabled box is a button', async () => {
  const { heard, box } = search({ disabled: true })
  await box.get('[role="button"]').trigger('click')
  expect(heard).toEqual([['Click', expect.any(MouseEvent)]])
})

test('a search begins with what has just been typed', async () => {
  const { heard, input, button } = search({ showSearchBtn: true })
  await input.setValue('合同')
  await button('搜索')!.trigger('click')
  await vi.runAllTimersAsync()
  // The tap does not wait for the quiet time: the pending text is reported first and the search
  // follows with the same text, each once.
  expect(heard).toEqual([
    ['Input', '合同'],
    ['Change', '合同'],
    ['Search', '合同'],
  ])
})
