/*
 * Drives the upload list through a real page and the local edition of the server, with only the
 * file picker replaced. `page` mounts the list, records its events and returns helpers to choose
 * files and read toasts. The tests cover picking, files handed back by the companion, the limits
 * on number and size, and what counts as completely uploaded.
 */
import { defineComponent, h, ref, useTemplateRef } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { pickFile } from '@/platform/files'
import { mountPages, settle } from '@/platform/pages/testing'
import { storage } from '@/platform/storage'
import { FILESTATUS, type UploadFileItem } from '@/utils/upload-slot'
import { signIn, startLocalEdition } from '../../../server/testing'
import KxFileUpload from './kx-file-upload.vue'

// Everything else in the module stays real; each test decides through `pickFile` which file the
// user picks.
vi.mock('@/platform/files', async (actual) => ({ ...(await actual<object>()), pickFile: vi.fn() }))

beforeEach(async () => {
  startLocalEdition()
  await signIn()
  storage.set('userInfo', { id: 1001, lawfirm_id: 1 })
})

const stored = (id: number, more = {}) => ({
  id,
  filename: `${id}.pdf`,
  filesize: 3,
  imagetype: 'pdf',
  url: '',
  fullurl: '',
  ...more,
})

/** A page with one upload list, and what it reports. */
async function page(props: { limit?: number; initFile?: UploadFileItem[] } & Record<string, unknown> = {}) {
  // A ref, so that a test can hand the mounted list a new array as a page would.
  const initFile = ref(props.initFile ?? [])
  const events: unknown[] = []
  let list!: InstanceType<typeof KxFileUpload>
  const host = defineComponent(() => {
    const upload = useTemplateRef<InstanceType<typeof KxFileUpload>>('upload')
    return () =>
      h(KxFileUpload, {
        ref: 'upload',
        ...props,
        initFile: initFile.value,
        // Uploads are recorded by file name and deletions by index, so one array shows both kinds
        // in their order.
        onOnOneFileUploaded: ({ filename }: UploadFileItem) => events.push(filename),
        onOnOneFileDelete: ({ index }: { index: number }) => events.push(index),
        // The template ref is filled by the time this hook runs, which makes `list` usable as soon
        // as the page is mounted.
        onVnodeMounted: () => (list = upload.value!),
      })
  })
  const { app } = await mountPages({ '/form': host })
  const choose = async (...files: File[]) => {
    for (const file of files) {
      // Set anew for each file, since one call of `select` picks one file. Settling does not
      // promise that the upload is over, so tests that need this wait for its event.
      vi.mocked(pickFile).mockResolvedValue(file)
      list.select()
      await settle()
    }
  }
  return {
    list,
    events,
    initFile,
    choose,
    toast: () =>
      app
        .findAll('.toast-layer')
        .map((layer) => layer.text())
        .join(),
  }
}

const names = (items: UploadFileItem[]) => items.map(({ filename }) => filename)
const file = (name: string, size = 3) => new File([new Uint8Array(size)], name)
/**
 * 10,485,760 bytes, the largest size accepted; divided by 1e6 and rounded it gives the 10 in the
 * message.
 */
const cap = 10 * 1024 * 1024

test('chosen files are stored one after the other and can be taken out', async () => {
  const { list, events, choose } = await page({ limit: 3, initFile: [stored(90)] })
  await choose(file('a.pdf'), file('b.docx'))
  await vi.waitFor(() => expect(events).toEqual(['a.pdf', 'b.docx']))
  // The list is 90.pdf, a.pdf, b.docx: new files go behind the given one, and the middle one is
  // skipped here.
  const [old, , last] = list.getFileList()
  expect(last).toMatchObject({ status: FILESTATUS.UPLOADED, id: expect.any(Number), paper_copies: 2 })
  expect(last.remoteUrl).toContain('b.docx')
  list.removeFile(old, 0)
  expect([names(list.getFileList()), events.at(-1)]).toEqual([['a.pdf', 'b.docx'], 0])
})

// Without a `limit` there is room for one file. Picking a second is refused, although files from
// the companion replace the old one where the limit is 1.
test.each<[string, Record<string, unknown>, File, string[], string]>([
  ['the largest file', {}, file('a.pdf', cap), ['a.pdf'], ''],
  ['one byte more', {}, file('a.pdf', cap + 1), [], '文件大小不能超过10MB'],
  [
    'a full list',
    { limit: 2, initFile: [stored(1), stored(2)] },
    file('a'),
    ['1.pdf', '2.pdf'],
    '最多可上传2个文件',
  ],
  ['a single place that is taken', { initFile: [stored(1)] }, file('a.pdf'), ['1.pdf'], '最多可上传1个文件'],
  ['no limit', { limit: -1, initFile: [stored(1)] }, file('a.pdf'), ['1.pdf', 'a.pdf'], ''],
])('choosing with %s', async (_, props, chosen, left, text) => {
  const { list, choose, toast } = await page(props)
  await choose(chosen)
  expect([names(list.getFileList()), toast()]).toEqual([left, text])
})

// A batch is taken whole or not at all: with a limit of 3 and one file present, two more fit,
// while three more leave only 1.pdf.
test.each<[Record<string, unknown>, object[], string[], string]>([
  [{ limit: 3 }, [], ['1.pdf'], '请选择文件上传'],
  [{ limit: 3 }, [stored(2), stored(3)], ['1.pdf', '2.pdf', '3.pdf'], ''],
  [{ limit: 3 }, [stored(2), stored(3), stored(4)], ['1.pdf'], '最多只能选择3个文件'],
  [{ limit: 1 }, [stored(2)], ['2.pdf'], ''],
  [{ limit: -1 }, [stored(2), stored(3, { filesize: cap + 1 })], ['1.pdf'], '文件大小不能超过10MB'],
  [{ useCustomUpload: true }, [stored(2, { imagetype: 'xlsx' })], ['1.pdf'], '请上传pdf/word/txt格式的文件'],
])('with %o, the companion hands back %j', async (props, files, left, text) => {
  const { list, toast } = await page({ ...props, initFile: [stored(1)] })
  list.onCallbackFileListOnWxMessage(files as never)
  await settle()
  expect([names(list.getFileList()), toast()]).toEqual([left, text])
  // Files handed back carry no status and therefore count as stored.
  expect(list.isAllTaskUploadCompleted()).toBe(true)
})

// An undefined status belongs to a file that came with the list. A failed upload keeps the list
// incomplete, just like one that has not begun.
test.each<[UploadFileItem['status'][], boolean]>([
  [[], true],
  [[undefined, FILESTATUS.UPLOADED], true],
  [[undefined, FILESTATUS.PREUPLOAD], false],
  [[FILESTATUS.UPLOADED, FILESTATUS.UPLOADFAIL], false],
])('files in the states %j are all uploaded: %s', async (states, complete) => {
  const { list } = await page({ initFile: states.map((status) => stored(1, { status })) })
  expect(list.isAllTaskUploadCompleted()).toBe(complete)
})

test('a new list of the page replaces the files and ends the upload', async () => {
  const { list, events, initFile, choose } = await page({ limit: -1 })
  await choose(file('a.pdf'))
  initFile.value = [stored(5)]
  await settle()
  expect(names(list.getFileList())).toEqual(['5.pdf'])
  // The upload slot is shared, so b.pdf could never be stored if a.pdf still occupied it.
  await choose(file('b.pdf'))
  await vi.waitFor(() => expect(events).toContain('b.pdf'))
})

test('only files without a number of copies start with two', async () => {
  const initFile = [stored(1), stored(2, { paper_copies: 5 }), stored(3, { paper_copies: 0 })]
  const { list } = await page({ limit: -1, havePaperCopies: true, initFile })
  // 0 is a number that someone chose and is kept; only the missing one becomes 2.
  expect(list.getFileList().map(({ paper_copies }) => paper_copies)).toEqual([2, 5, 0])
})
