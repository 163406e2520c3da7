/*
 * Checks the text of a file's row under different props, and that tapping the row opens the
 * document page with the record intact.
 */
import { mount } from '@vue/test-utils'
import { defineComponent, h } from 'vue'
import { expect, test, vi } from 'vitest'
import { getCurrentPages, usePage } from '@/platform/pages'
import { mountPages } from '@/platform/pages/testing'
import KxFileMediaBox from './kx-file-media-box.vue'

const data = { filename: '合同.终稿.doc', filesize: 1536, imagetype: 'doc', url: '/files/1?a=1&b=2' }

// 1536 bytes read as 1.5 KB, and a size of 0 is left out. The name 合同 gets its extension from
// `imagetype`, while a name that already ends in .doc is not given a second one.
test.each([
  [{ data }, '合同.终稿.doc1.5 KB'],
  [{ data: { ...data, filename: '合同', filesize: 0 } }, '合同.doc'],
  [
    { data: { ...data, category_name: '证据', status_text: '作废申请中' } },
    '合同.终稿.doc证据作废申请中1.5 KB',
  ],
  [{ data: { ...data, category_name: '证据' }, showCategoryName: false }, '合同.终稿.doc1.5 KB'],
  [
    { data: { ...data, modificationTime: '2027-01-05 08:30:12' }, showModificationTime: true },
    '合同.终稿.doc2027-01-05 08:301.5 KB',
  ],
  [{ data, size: 'mini' as const }, '合同.终稿.doc'],
])('%o reads "%s"', (props, text) => {
  expect(mount(KxFileMediaBox, { props }).find('.kx-media-box-body').text()).toBe(text)
})

test('a double tap opens the document once, with its whole record', async () => {
  let opened: unknown
  const Preview = defineComponent(() => {
    // The `url` in the record contains ?, = and &, so the comparison below also proves that these
    // survive the way to the next page.
    opened = usePage().params
    return () => h('p')
  })
  const { top } = await mountPages({
    '/list': () => h(KxFileMediaBox, { data }),
    '/pages/common/doc-view/doc-view': Preview,
  })
  const row = top().find('.kx-file-media-box')
  await row.trigger('click')
  await row.trigger('click')
  await vi.waitFor(() => expect(opened).toEqual(data))
  // The list and one document page; a second tap that counted would make three.
  expect(getCurrentPages()).toHaveLength(2)
})
