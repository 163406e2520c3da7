/*
 * Takes files through the add-file sheet as a user would, by pressing its buttons, and looks for
 * the outcome in the server edition's libraries, the dialogs and the toasts. Pictures are chosen
 * first and uploaded with a second press, which leaves room to change the server in between. Files
 * from WeChat enter through the component's own method instead.
 */
import { createPinia, setActivePinia } from 'pinia'
import { h } from 'vue'
import { beforeEach, expect, test, vi } from 'vitest'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import { fileAddress } from '@/platform/files'
import { mountPages } from '@/platform/pages/testing'
import { storage } from '@/platform/storage'
import { systemLayer } from '@/platform/system'
import { useFileProcessStore } from '@/store/modules/file-process'
import { keep } from '../../../server/files'
import type { Service } from '../../../server/service'
import { signIn, startLocalEdition } from '../../../server/testing'
import AddFile from './add-file.vue'

/**
 * Vitest lifts vi.mock above the imports, so the object that its factory uses must be hoisted as
 * well. The size is read at each choice, which lets a test change it beforehand.
 */
const picture = vi.hoisted(() => ({ size: 1 }))
vi.mock('@/platform/pictures', () => ({
  choosePictures: async () => [fileAddress(new File(['x'.repeat(picture.size)], 'IMG_0704.JPG'))],
}))

let service: Service
beforeEach(async () => {
  setActivePinia(createPinia())
  service = startLocalEdition()
  await signIn()
  storage.set('userInfo', { id: 1001, lawfirm_id: 1 })
})

const folder = { id: -5001, filename: '案件文件', relate_type: 4, relate_id: 5001 }
/**
 * Searches the documents of case 5001, the one that the folder belongs to.
 */
const found = (search: string) => answerOf($api.project.getDocList({ id: 5001, search }))

async function openSheet() {
  const { app } = await mountPages({ '/case': () => h(AddFile, { folder }) })
  const sheet = app.getComponent(AddFile)
  // Finds a button by the start of its label. While it isn't rendered yet, the missing element
  // throws and waitFor tries again.
  const press = (label: string) =>
    vi.waitFor(() => {
      const button = app.findAll('button').find((each) => each.text().startsWith(label))
      return button!.trigger('click')
    })
  return { sheet, press, texts: () => app.findAll('.toast-layer').map((layer) => layer.text()) }
}

test('a picture becomes an entry of the chosen folder once it is stored', async () => {
  const { sheet, press } = await openSheet()
  sheet.vm.open()
  await press('图片')
  await press('上传到此（1）')
  // The array must match in length too, so the picture has to be stored exactly once, under the
  // folder's id.
  await vi.waitFor(async () => expect((await found('img_0704')).rows).toMatchObject([{ pid: -5001 }]))
})

test('a file whose folder has gone meanwhile goes to the own library instead', async () => {
  const { sheet, press } = await openSheet()
  sheet.vm.open()
  await press('图片')
  const { id } = service.firm.cases.find((each) => each.id === 5001)!
  // The case disappears after the picture was chosen but before it is uploaded, so the upload
  // meets a folder that no longer exists.
  service.firm.cases = service.firm.cases.filter((each) => each.id !== id)
  await press('上传到此（1）')
  await vi.waitFor(() => expect(systemLayer.dialogs).toMatchObject([{ confirmText: '存入我的文件夹' }]))
  // Confirms the offer to save into the own folder; only then is the file looked for at the root
  // of the own library.
  systemLayer.dialogs[0].answer(true)
  await vi.waitFor(async () => {
    const { rows } = await answerOf($api.doc.getMyList({ pid: 0 }))
    expect(rows.some(({ filename }) => /^img_0704/i.test(filename))).toBe(true)
  })
})

test('what the queue does not take is told', async () => {
  // One character is one byte, so the file has 50,000,001 bytes. The value isn't reset, which
  // doesn't matter to the next test, as it chooses no picture.
  picture.size = 50_000_001
  const { sheet, press, texts } = await openSheet()
  sheet.vm.open()
  await press('图片')
  await press('上传到此（1）')
  await vi.waitFor(() => expect(texts()).toEqual(['文件大小超出限制']))
})

test('of the files that WeChat has stored, the fitting ones are linked in one go', async () => {
  const { sheet, press, texts } = await openSheet()
  const [file] = (await found('传票')).rows
  // Not awaited, since the files are linked only after the button below is pressed.
  void sheet.vm.handleWxFileSuccess([
    { ...file, id: keep(service.firm, new Blob(), file.filename).id },
    { ...file, id: 2, filename: 'a.exe' },
  ])
  await press('上传到此（1）')
  await vi.waitFor(() => expect(useFileProcessStore().uploadSucessList).toHaveLength(1))
  void sheet.vm.handleWxFileSuccess([])
  await vi.waitFor(() => expect(texts()).toContain('没有选择有效的文件'))
})
