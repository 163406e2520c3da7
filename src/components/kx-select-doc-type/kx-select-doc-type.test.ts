/*
 * Walks through the three levels of document types, loaded from a local edition of the service,
 * and checks the tabs and the emitted path. Each choice opens the next level, and the third one
 * emits `change` with all three types. `setInitData` is the way in from outside: it loads the
 * types again if they are missing and sets or clears the path.
 */
import { enableAutoUnmount, flushPromises, mount } from '@vue/test-utils'
import { afterEach, expect, test } from 'vitest'
import type { DocType } from '@/api/common'
import { signIn, startLocalEdition } from '../../../server/testing'
import KxSelectDocType from './kx-select-doc-type.vue'

enableAutoUnmount(afterEach)

const buttons = (selector: string) => [...document.querySelectorAll<HTMLElement>(selector)]
const texts = (selector: string) => buttons(selector).map((button) => button.textContent!.trim())

async function tap(text: string) {
  buttons('.tree-choices button, [role="tab"]')
    .find((button) => button.textContent!.trim() === text)!
    .click()
  await flushPromises()
}

test('asks again for types that did not come', async () => {
  const { disturbance } = startLocalEdition()
  await signIn()
  disturbance.mode = 'failing'
  const picker = mount(KxSelectDocType, { props: { show: true } })
  // Lets the failing request end before the service is put right, or it might still succeed and
  // leave nothing to ask again.
  await flushPromises()
  disturbance.mode = 'normal'
  picker.vm.setInitData()
  await expect.poll(() => texts('.tree-choices button')).toContain('合同协议')
})

test('answers the path of three types, and keeps its beginning when only the last changes', async () => {
  startLocalEdition()
  await signIn()
  const picker = mount(KxSelectDocType, { props: { show: true } })
  await expect.poll(() => texts('.tree-choices button')).toContain('合同协议')
  expect(texts('[role="tab"]')).toEqual(['选择文档性质'])

  await tap('合同协议')
  expect(texts('[role="tab"]')).toEqual(['合同协议', '请选择'])
  await tap('授权文件')
  await tap('授权委托书')
  const [[path]] = picker.emitted<[DocType[]]>('change')!
  expect(path.map(({ label }) => label)).toEqual(['合同协议', '授权文件', '授权委托书'])

  // Clears the choice and then sets the emitted path again, as when a page opens the picker with
  // an earlier answer.
  picker.vm.setInitData()
  picker.vm.setInitData(path)
  await flushPromises()
  // Another type of the third level is enough for a second `change`; the first two entries must
  // come back equal.
  await tap('当事人确认书')
  expect(picker.emitted<[DocType[]]>('change')![1][0].slice(0, 2)).toEqual(path.slice(0, 2))

  // This is the tab now, and it leads back to the first level with the chosen type still pressed.
  await tap('合同协议')
  expect(texts('[aria-pressed="true"]')).toEqual(['合同协议'])
  await tap('刑事辩护')
  // Another first type drops the two levels below it, so three tabs become two.
  expect(texts('[role="tab"]')).toEqual(['刑事辩护', '请选择'])
})
