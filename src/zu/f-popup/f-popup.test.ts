/*
 * Works the popup through the real document, because its mask, header and controls are looked up
 * there and not in the wrapper. `open` supplies a caller that writes each update back into the
 * props or refuses it, and the tests compare the emitted `input` and `close` events. Each test
 * waits a tick after mounting before it looks at the result.
 */
import { enableAutoUnmount, mount } from '@vue/test-utils'
import { afterEach, expect, test } from 'vitest'
import { nextTick } from 'vue'
import FPopup from './f-popup.vue'

// Lookups take the first match in the whole document, so a popup left from an earlier test would
// be found instead.
enableAutoUnmount(afterEach)

const find = (selector: string) => document.querySelector<HTMLElement>(selector)
const taps = { outside: '.popup-mask', 'the close control': '[aria-label="关闭"]' }

/** A popup whose caller takes every change, unless it refuses them. */
function open(props: InstanceType<typeof FPopup>['$props'], refuses = false) {
  const popup = mount(FPopup, {
    props: {
      modelValue: true,
      'onUpdate:modelValue': (modelValue: boolean) => !refuses && popup.setProps({ modelValue }),
      ...props,
    },
  })
  // Flattening turns one payload list per event into plain values: [[true], [false]] becomes
  // [true, false].
  const events = () => ({
    input: popup.emitted('input')?.flat(),
    close: popup.emitted('close')?.flat() ?? [],
  })
  return { popup, events }
}

test('reports its start value once', async () => {
  const popup = mount(FPopup)
  await nextTick()
  expect(popup.emitted()).toEqual({ input: [[false]], close: [[false]] })
})

test.each([
  ['outside', {}, { input: [true, false], close: [false] }],
  ['outside', { closeOnClickOverlay: false }, { input: [true], close: [] }],
  ['outside', { disabledClose: true }, { input: [true, false], close: [] }],
  ['the close control', { closeOnClickOverlay: false }, { input: [true, false], close: [false] }],
  ['the close control', { disabledClose: true }, { input: [true], close: [false] }],
] as const)('a tap on %s with %o', async (place, props, expected) => {
  const { popup, events } = open(props)
  await nextTick()
  find(taps[place])!.click()
  await nextTick()
  expect(events()).toEqual(expected)
  // `input` begins with the start value, so a single entry means that no change followed and the
  // model is still true.
  expect(popup.props('modelValue')).toBe(expected.input.length === 1)
})

test('stays while its caller refuses to close it, and asks again', async () => {
  const { events } = open({}, true)
  await nextTick()
  for (let tap = 0; tap < 2; tap++) {
    find(taps.outside)!.click()
    await nextTick()
  }
  // The model stays true between the taps, so the second one has to emit `close` again although
  // nothing changed.
  expect(events().close).toEqual([false, false])
  expect(find('.popup-layer')!.classList).toContain('open')
})

test.each([
  [{}, '标题', true],
  [{ title: '选择客户' }, '选择客户', true],
  [{ header: { title: '选择客户' } }, '选择客户', false],
  [{ header: false as const }, undefined, false],
])('the header with %o', async (props, title, closes) => {
  open(props)
  await nextTick()
  expect(find('.sheet-header h2')?.textContent?.trim()).toBe(title)
  expect(find(taps['the close control']) !== null).toBe(closes)
})
