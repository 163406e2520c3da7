/*
 * Mounts the attachment field on a page of its own, picks pictures through its album entry and
 * looks at the list that results. The picker is mocked, while uploads go to the local edition of
 * the service, which is started and signed in to before each test.
 */
import { h } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { fileAddress } from '@/platform/files'
import { mountPages, settle } from '@/platform/pages/testing'
import { choosePictures } from '@/platform/pictures'
import { signIn, startLocalEdition } from '../../../server/testing'
import AttachmentField from './attachment-field.vue'

vi.mock('@/platform/pictures', () => ({
  choosePictures: vi.fn(),
  // Hands the path back unchanged, so the sizes made up below reach the check of the largest size.
  shrinkPhoto: async (path: string) => path,
}))

beforeEach(async () => {
  startLocalEdition()
  await signIn()
})

const picture = (name: string, size = 3) => fileAddress(new File([new Uint8Array(size)], name))
const stored = (id: number) => ({ id, filename: `${id}.pdf`, filesize: 1, imagetype: 'pdf', url: '' })

async function field(held: number) {
  // Set by the ref callback while the page mounts, hence the `!`; the callback skips the null that
  // Vue passes on unmounting.
  let list!: InstanceType<typeof AttachmentField>
  const initFile = Array.from({ length: held }, (_, index) => stored(index + 1))
  const props = { photos: true, limit: 3, largest: 5_000_000, initFile }
  const { app } = await mountPages({
    '/form': () => h(AttachmentField, { ...props, ref: (self) => self && (list = self as typeof list) }),
  })
  const upload = app.get<HTMLButtonElement>('.document-cell button')
  return { app, list, upload }
}

// Two pictures do not fit beside two held files when the limit is 3, so neither is taken. A
// picture one byte over the largest size is left out alone, and the other still goes in.
test.each<[string, number, string[], string[], string]>([
  ['pictures', 1, [picture('a.png'), picture('b.jpg')], ['1.pdf', 'a.png', 'b.jpg'], ''],
  [
    'more than there is room for',
    2,
    [picture('a.png'), picture('b.jpg')],
    ['1.pdf', '2.pdf'],
    '最多可上传3个文件',
  ],
  [
    'one that is too large',
    0,
    [picture('a.png', 5_000_001), picture('b.jpg')],
    ['b.jpg'],
    '文件大小不能超过5MB',
  ],
])('takes %s from the album', async (_, held, chosen, names, text) => {
  vi.mocked(choosePictures).mockResolvedValue(chosen)
  const { app, list, upload } = await field(held)
  await upload.trigger('click')
  await settle()
  const item = app.findAll('[role=button], button').find((each) => each.text() === '相册')
  await item!.trigger('click')
  await settle()
  expect(list.getFileList().map(({ filename }) => filename)).toEqual(names)
  expect(
    app
      .findAll('.toast-layer')
      .map((layer) => layer.text())
      .join(''),
  ).toBe(text)
  // Names are listed before the uploads are done, so the ids are looked at only after this wait.
  await vi.waitFor(() => expect(list.isAllTaskUploadCompleted()).toBe(true))
  expect(list.ids()).not.toContain(undefined)
})

test('a full list takes no more', async () => {
  const { upload } = await field(3)
  expect(upload.element.disabled).toBe(true)
})
