/*
 * Checks how the picture adder takes a choice: what it refuses before any upload, how it uploads
 * in turn or all at once, and which pictures end up in the list. Choosing, permissions and uploads
 * are mocked, so a test sets the files and ends each upload by hand. Toasts are collected in
 * order, and the list is read from the props.
 */
import { mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import type { UploadOutcome } from '@/api/upload'
import { fileAddress } from '@/platform/files'
import { settle } from '@/platform/pages/testing'
import { $globalPermissionCheck, type PermissionKind } from '@/platform/permissions'
import { arePictures, choosePictures } from '@/platform/pictures'
import type { PageToastOptions } from '@/utils/page-toast'
import PictureAdder, { type UploadedPicture } from './picture-adder.vue'

/**
 * One entry for each upload that has begun, in that order. Calling it ends the upload with an
 * outcome, and the length tells how many were started.
 */
const started: ((outcome: UploadOutcome) => void)[] = []

vi.mock('@/platform/pictures')
vi.mock('@/platform/permissions')
// The mock is set up before the list exists, which works because the list is read only when an
// upload begins.
vi.mock('@/api/upload', () => ({
  uploadEntry: () => ({ outcome: new Promise((answer) => started.push(answer)), abort: () => {} }),
}))

beforeEach(() => {
  // Emptied in place, since the mock keeps using this same array.
  started.splice(0)
  vi.mocked($globalPermissionCheck).mockResolvedValue(1)
  vi.mocked(arePictures).mockResolvedValue(true)
})

const stored = (id: number) => ({ file: { id, fullurl: `/${id}` } }) as UploadOutcome
const refused: UploadOutcome = { failure: 'refused', reason: '格式不支持' }

/**
 * Only the reported size is set, so a file of 20 MB needs no such content.
 */
function pictureOf(size: number) {
  const file = new File(['a'], 'a.png')
  Object.defineProperty(file, 'size', { value: size })
  return fileAddress(file)
}

/** Chooses pictures of these sizes for a list that already holds some. */
async function choose(held: number, sizes: number[], steady: boolean, skipLarge = false) {
  // Texts and closings share one list, which shows whether the waiting toast went before the next
  // one came.
  const shown: (string | undefined)[] = []
  const adder = mount(PictureAdder, {
    props: {
      max: 6,
      steady,
      skipLarge,
      toast: {
        open: ({ content }: PageToastOptions) => void shown.push(content),
        close: () => void shown.push('closed'),
      },
      modelValue: Array.from({ length: held }, (_, index) => ({ id: 90 + index, url: '/' })),
      'onUpdate:modelValue': (modelValue: UploadedPicture[]) => adder.setProps({ modelValue }),
    },
  })
  vi.mocked(choosePictures).mockResolvedValue(sizes.map(pictureOf))
  await adder.find('[aria-label="添加图片"]').trigger('click')
  await settle()
  return { shown, ids: () => adder.props('modelValue').map(({ id }) => id) }
}

const largest = 20 * 1024 * 1024

// 4 held and 3 chosen exceed 6, and one byte over 20 MB spoils the small picture beside it too.
test.each([
  ['more than there is room for', 4, [1, 1, 1], '最多可上传6张图片'],
  ['a byte too much in one of them', 0, [1, largest + 1], '图片不能超过20M哦'],
])('takes none of a choice with %s', async (_, held, sizes, reason) => {
  const { shown } = await choose(held, sizes, true)
  expect([shown, started.length]).toEqual([[reason], 0])
})

test('takes nothing that this phone cannot show', async () => {
  vi.mocked(arePictures).mockResolvedValue(false)
  const { shown } = await choose(0, [1], true)
  expect([shown, started.length]).toEqual([['该图片无法读取，请换一张'], 0])
})

test('can take what is not too large', async () => {
  const { shown, ids } = await choose(0, [1, largest + 1, largest], false, true)
  // The middle file was left out, so two uploads are waiting and get the ids 1 and 2. A file of
  // exactly 20 MB is still taken.
  started.forEach((answer, index) => answer(stored(index + 1)))
  await settle()
  expect([ids(), shown.at(-1)]).toEqual([[1, 2], '图片不能超过20M哦'])
})

test.each<[PermissionKind, string]>([
  ['CAMERA', '摄像头'],
  ['EXTERNAL_STORAGE', '文件和媒体'],
])('says that the permission %s is missing instead of choosing', async (missing, name) => {
  // Only the permission under test is denied, so each of the two must be asked for by itself.
  vi.mocked($globalPermissionCheck).mockImplementation(async (kind) => (kind === missing ? -1 : 1))
  const { shown } = await choose(0, [1], false)
  expect([shown, started.length]).toEqual([[`您未开启${name}权限，请前往系统设置中开启相关权限`], 0])
})

test('uploads one after the other and stops at the first failure', async () => {
  const { shown, ids } = await choose(1, [largest, 1, 1, 1], true)
  // The newest upload is answered each time, and settling lets the next one begin. The third is
  // refused, so the fourth never starts, while 1 and 2 stay in the list behind the 90 it already
  // held.
  for (const outcome of [stored(1), stored(2), refused]) {
    started.at(-1)!(outcome)
    await settle()
  }
  expect(started).toHaveLength(3)
  expect(ids()).toEqual([90, 1, 2])
  expect(shown).toEqual(['图片上传中...', 'closed', '格式不支持'])
})

test('uploads all at once and keeps the order in which they were chosen', async () => {
  const { shown, ids } = await choose(0, [1, 1, 1], false)
  // The answers come as 3, 1 and a refusal of the second. The result is still 1 before 3, and the
  // failure costs only its own picture.
  started[2](stored(3))
  started[0](stored(1))
  started[1](refused)
  await settle()
  expect(ids()).toEqual([1, 3])
  expect(shown.at(-1)).toBe('格式不支持')
})
