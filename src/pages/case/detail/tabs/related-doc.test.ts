/*
 * Walks through the documents tab of case 5001: its folders, its reloads when the page is shown
 * again, and the files it accepts from a chooser. Each test has its own store and service. The tab
 * is reached through its drawn entries, through its exposed `filterChange` and through the bus.
 */
import { createPinia, setActivePinia } from 'pinia'
import { h } from 'vue'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { emit } from '@/platform/bus'
import { mountPages } from '@/platform/pages/testing'
import { keep } from '../../../../../server/files'
import type { Service } from '../../../../../server/service'
import { signIn, startLocalEdition } from '../../../../../server/testing'
import RelatedDoc from './related-doc.vue'

let service: Service
beforeEach(async () => {
  setActivePinia(createPinia())
  service = startLocalEdition()
  await signIn()
})
// Spies on `window` and `document` would otherwise reach into the next test.
afterEach(() => void vi.restoreAllMocks())

async function openTab() {
  const { app } = await mountPages({ '/case': () => h(RelatedDoc, { data: { id: 5001 } }) })
  const tab = app.getComponent(RelatedDoc)
  const entries = () => tab.findAll('.f-file-box-name').map((name) => name.text())
  const shows = (name: string) => vi.waitFor(() => expect(entries()).toContain(name))
  // Finds the box by the position of its name, so the name has to be drawn already; wait with
  // `shows` first.
  const tap = (name: string) => tab.findAll('.f-file-box')[entries().indexOf(name)].trigger('click')
  await shows('证据材料')
  return { tab, entries, shows, tap }
}

test('leads down into folders and up again', async () => {
  const { tab, shows, tap } = await openTab()
  await tap('证据材料')
  await shows('现场照片')
  expect(tab.get('h2').text()).toBe('全部 4')
  const [root, evidence] = tab.get('nav').findAll('button')
  expect([root.text(), evidence.text()]).toEqual(['案件文件', '证据材料'])
  await root.trigger('click')
  await shows('委托手续')
})

test('reloads at each show, but not when a file was closed', async () => {
  const { tab, tap } = await openTab()
  // Spied on after the tab has opened, so its first load is not counted.
  const load = vi.spyOn($api.project, 'getDocList')
  // Something like a window must come back, as null would mean that the browser blocked it.
  const open = vi.spyOn(window, 'open').mockReturnValue({} as Window)
  // Plays the browser's part: the page is hidden or shown, and the event says so.
  const pass = (hidden: boolean) => {
    vi.spyOn(document, 'hidden', 'get').mockReturnValue(hidden)
    document.dispatchEvent(new Event('visibilitychange'))
  }
  await tap('谈话笔录.txt')
  await vi.waitFor(() => expect(open).toHaveBeenCalled())
  // The first return follows the opened file and loads nothing. The second, with no file before
  // it, loads once.
  pass(true)
  pass(false)
  tab.vm.filterChange()
  expect(load).not.toHaveBeenCalled()
  pass(true)
  pass(false)
  tab.vm.filterChange()
  expect(load).toHaveBeenCalledOnce()
})

test('takes only the files that were uploaded for its own case', async () => {
  const { tab } = await openTab()
  const take = vi.spyOn($api.doc, 'uploadMyDoc')
  const { id } = keep(service.firm, new Blob(), '证据.txt')
  const list = [{ id, category_id: 0 }]
  // The two events that must be ignored, one without a case and one for another case, come before
  // the fitting one, so the check between them is not disturbed.
  emit('project-choice-file', { list, fullObjectList: [] })
  emit('project-choice-file', { list, fullObjectList: [], project_id: 5002 })
  expect(take).not.toHaveBeenCalled()
  emit('project-choice-file', { list, fullObjectList: [], project_id: 5001 })
  await vi.waitFor(() => expect(tab.get('h2').text()).toBe('全部 7'))
})
