/*
 * Runs uploads against the local edition of the service, first through `useUploadBatch` alone,
 * then through the mounted component. Each test starts the service and signs in before anything is
 * sent, and can have uploads refused by setting `disturbance.uploads`. The batch tests follow file
 * states and the order of finishing; the table checks what a submit tells the user or hands over.
 */
import { effectScope, h } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import type { DocType } from '@/api/common'
import { fileAddress } from '@/platform/files'
import { mountPages } from '@/platform/pages/testing'
import { localFileRecord } from '@/utils/file-utils'
import { FILESTATUS } from '@/utils/upload-slot'
import type { Service } from '../../../server/service'
import { signIn, startLocalEdition } from '../../../server/testing'
import TypedUploads, { type TypedFile } from './typed-uploads.vue'
import { useUploadBatch } from './use-upload-batch'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

/**
 * Makes one file for each letter, so "abc" stands for a.pdf, b.pdf and c.pdf.
 */
const files = (names: string) =>
  [...names].map((name) => {
    const file = new File(['x'], `${name}.pdf`)
    return localFileRecord(file, fileAddress(file))
  })

function batchOf(names: string) {
  // The effect scope owns the composable's effects, as no component is there to do so.
  const batch = effectScope().run(() => useUploadBatch(files(names)))!
  const finished = () => batch.finished.value.map(({ filename }) => filename[0]).join('')
  const states = () => batch.underway.value.map(({ status }) => status)
  // Compares the whole string, so the order in which files finish counts as well as their number.
  return { ...batch, states, hasFinished: (all: string) => vi.waitFor(() => expect(finished()).toBe(all)) }
}

const { UPLOADING, UPLOADPAUSE, UPLOADFAIL, PREUPLOAD } = FILESTATUS

test('a paused file makes way for the next ones and starts again with all', async () => {
  const { underway, running, toggle, toggleAll, states, hasFinished } = batchOf('abc')
  expect(states()).toEqual([UPLOADING, PREUPLOAD, PREUPLOAD])
  // Pausing a lets b and c go ahead. It stays paused when they are done, so nothing is running
  // until all are started again.
  toggle(underway.value[0])
  await hasFinished('bc')
  expect([states(), running.value]).toEqual([[UPLOADPAUSE], false])
  toggleAll()
  await hasFinished('bca')
})

test('starting all sends refused files again and leaves the running one as it is', async () => {
  service.disturbance.uploads = 'refusing'
  const { underway, toggle, toggleAll, states, hasFinished } = batchOf('ab')
  await vi.waitFor(() => expect(states()).toEqual([UPLOADFAIL, UPLOADFAIL]))
  service.disturbance.uploads = 'normal'
  toggleAll()
  // Picking b makes it the running file, and the second `toggleAll` must not take that from it, so
  // b finishes before a.
  toggle(underway.value[1])
  toggleAll()
  expect(states()).toEqual([PREUPLOAD, UPLOADING])
  await hasFinished('ba')
})

/**
 * The picker reports the whole way down its levels; the last entry, with value 3, has to become
 * the file's category.
 */
const path = [1, 2, 3].map((value) => ({ value, label: `类型${value}` })) as DocType[]

test.each<[string, number[], boolean, number, string]>([
  ['nothing ticked', [], true, -1, '请至少选择一个文件上传'],
  ['a ticked file without a type', [0], false, -1, '请选择上传文件的文件类型'],
  ['more than asked for', [0, 1], true, 1, '您最多只可上传1个文件'],
  ['what was asked for', [1], true, 1, ''],
])('with %s', async (_, ticked, typed, max, text) => {
  const submitted = vi.fn<(files: TypedFile[]) => void>()
  const { app } = await mountPages({
    '/list': () => h(TypedUploads, { files: files('ab'), max, onSubmit: submitted }),
  })
  const boxes = () => app.findAll('[role=checkbox]')
  await vi.waitFor(() => expect(boxes()).toHaveLength(2))
  for (const index of ticked) await boxes()[index].trigger('click')
  if (typed) {
    await app.findAll('header button').at(-1)!.trigger('click')
    app.findComponent({ name: 'kx-select-doc-type' }).vm.$emit('change', path)
  }
  await app.get('.kx-fixed-bottom-button button').trigger('click')
  // All toasts are joined, so the empty text of the last case means that no message appeared.
  expect(
    app
      .findAll('.toast-layer')
      .map((layer) => layer.text())
      .join(),
  ).toBe(text)
  // `flat` unwraps the arguments of each call, so one submit shows as one list of files. A case
  // with a message expects no submit at all.
  expect(submitted.mock.calls.flat()).toMatchObject(text ? [] : [[{ filename: 'b.pdf', category: path[2] }]])
})
