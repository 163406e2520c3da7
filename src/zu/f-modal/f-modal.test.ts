/*
 * Opens and closes the modal through its method, its mask and its close icon, and checks which
 * events it emits. The dialog's parts are looked up in the whole document, so each modal is
 * unmounted after its test to keep the next lookup from finding old ones.
 */
import { enableAutoUnmount, mount } from '@vue/test-utils'
import { afterEach, expect, test } from 'vitest'
import { nextTick } from 'vue'
import FModal from './f-modal.vue'

enableAutoUnmount(afterEach)

test('reports each change once, the start value included', async () => {
  const modal = mount(FModal, { props: { closeOnClickOverlay: true } })
  const press = async (action: () => void) => {
    action()
    await nextTick()
    await nextTick()
  }
  await press(() => modal.vm.open())
  await press(() => document.querySelector<HTMLElement>('.popup-mask')!.click())
  await press(() => modal.vm.open())
  await press(() => document.querySelector<HTMLElement>('[aria-label="关闭"]')!.click())
  // The first false is the closed state at the start. It also counts as a close, which makes three
  // against two openings.
  expect(modal.emitted('change')?.flat()).toEqual([false, true, false, true, false])
  expect(modal.emitted('open')).toHaveLength(2)
  expect(modal.emitted('close')).toHaveLength(3)
  expect(modal.emitted('close-icon-click')).toHaveLength(1)
})

test('its round buttons only report', async () => {
  const modal = mount(FModal, { props: { modelValue: true, roundFooter: true } })
  const buttons = [...document.querySelectorAll<HTMLElement>('.f-modal-round button')]
  expect(buttons.map((button) => [button.textContent, button.className.includes('primary')])).toEqual([
    ['取消', false],
    ['确认', true],
  ])
  buttons.forEach((button) => button.click())
  // Each button reports once and without arguments, and the modal stays open.
  expect(modal.emitted()).toMatchObject({ 'left-click': [[]], 'right-click': [[]] })
  expect(modal.emitted('close')).toBeUndefined()
})
