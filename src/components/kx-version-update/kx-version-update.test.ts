/*
 * Confirms the update dialog on a page and checks that the version is installed without any
 * download.
 */
import { expect, test, vi } from 'vitest'
import { defineComponent, h } from 'vue'
import { mountPages, settle } from '@/platform/pages/testing'
import KxVersionUpdate from './kx-version-update.vue'

/**
 * Mocks are moved above the other statements, so the list they fill has to be hoisted with them.
 */
const installed = vi.hoisted(() => [] as string[])
vi.mock('@/platform/app-update', () => ({
  installUpdate: (version: string) => installed.push(version),
}))

test('installs at once: a browser could do nothing with the package', async () => {
  // The package address is a valid https one, so an empty list of calls shows that it was left
  // alone on purpose.
  const fetched = vi.spyOn(globalThis, 'fetch')
  const downloadurl = 'https://example.com/app.apk'
  const pageData = { version: '2.31.0', release_date: '2027-03-01', release_content: '修复', downloadurl }
  await mountPages({
    '/page': defineComponent(() => () => h(KxVersionUpdate, { pageData, show: true })),
  })
  document.querySelector<HTMLElement>('.kx-version-update .f-button')!.click()
  await settle()
  expect([installed, fetched.mock.calls]).toEqual([['2.31.0'], []])
})
