/*
 * Mounts a file card with different props and checks its picture, the texts it shows and where its
 * taps go. The cases start from one small PDF and change what matters to them.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import FFileBox from './f-file-box.vue'

const file = { filename: '合同.pdf', imagetype: 'pdf', filesize: 1536 }

// The type is matched in lower case, so PDF in capitals counts as unknown. A directory is told by
// the number 1, whatever the file's type, and the text '1' is none.
test.each([
  [{ file }, 'file-pdf-icon'],
  [{ file: { ...file, imagetype: 'heic' } }, 'file-image-icon'],
  [{ file: { ...file, imagetype: 'PDF' } }, 'file-unknow-icon'],
  [{ file, isDir: 1 }, 'file-dir-icon'],
  [{ file, isDir: 1, emptyDir: true }, 'file-dir-empty'],
  [{ file, isDir: '1' }, 'file-pdf-icon'],
])('%o has the picture %s', (props, picture) => {
  expect(mount(FFileBox, { props }).get('img').attributes('src')).toContain(`/${picture}.svg`)
})

const dated = { ...file, modificationTime: '2027-01-05 08:30:12' }

// Sizes count in thousands: 1536 bytes read 1.54 KB. The time loses its seconds. An error or a
// running upload takes the place of the size.
test.each([
  [{ file: dated, tags: ['证据'] }, '合同.pdf|2027-01-05 08:30|证据|1.54 KB'],
  [{ file: dated, showModificationTime: false }, '合同.pdf|1.54 KB'],
  [{ file: { ...file, status: 'success' } }, '合同.pdf|1.54 KB'],
  [{ file: { ...file, status: 'error' } }, '合同.pdf|上传失败'],
  [{ file: { ...file, status: 'waiting', progress: 40 } }, '合同.pdf|40%'],
  [{ file: { ...file, status: 'ing' } }, '合同.pdf'],
])('%o reads "%s"', (props, text) => {
  const card = mount(FFileBox, { props })
  const texts = card.findAll('p, span').map((part) => part.text())
  const progress = card.findAll('[role=progressbar]').map((bar) => `${bar.attributes('aria-valuenow')}%`)
  expect([...texts, ...progress].join('|')).toBe(text)
})

test('a tap on an icon is none on the card', async () => {
  const card = mount(FFileBox, { props: { file, more: true, download: true } })
  const icons = card.findAll('button')
  // The second icon reports the file as more, and the tap must not reach the card as file-click.
  await icons[1].trigger('click')
  expect([icons.length, card.emitted('more'), card.emitted('file-click')]).toEqual([2, [[file]], undefined])
})
