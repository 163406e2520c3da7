/*
 * Mounts the view of a stamping request with three documents and checks its conflict warnings, its
 * heading and the rows that name the recipients. The record and the conflict check are both
 * answered by spies, which must be in place before mounting; settle then lets the answers reach
 * the page.
 */
import { config, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { $api } from '@/api'
import type { ApiCallResult } from '@/api/request'
import { settle } from '@/platform/pages/testing'
import { installHelpers } from '@/utils/install'
import DocApproveStamp from './doc_approve_stamp.vue'

config.global.plugins = [installHelpers]

const answered = (data: unknown) => [null, { data: { code: 1, data } }] as unknown as ApiCallResult<never>

test('each document warns of the gravest conflict that any recipient has', async () => {
  const file = { filename: '律师函.docx', filesize: 1, imagetype: 'docx', url: '', paper_copies: 2 }
  const doc_info = [
    { ...file, id: 1, accept_ids: [7, 8], need_accept_name: true, accept_names: ['甲', '乙'] },
    { ...file, id: 2, accept_ids: [8], need_accept_name: true, accept_names: [] },
    { ...file, id: 3 },
  ]
  vi.spyOn($api.doc, 'detailStampForApp').mockResolvedValue(answered({ body: { doc_info } }))
  vi.spyOn($api.project, 'profitClashCheckNew').mockImplementation(async (request) => {
    // The first id of a request decides the answer: 8 gets the graver level 1, anything else level
    // 2.
    const [id] = (request as { opposite_client_ids: number[] }).opposite_client_ids
    const level = id === 8 ? 1 : 2
    return answered({ tips: [{ id, level, level_name: `${level}级` }] })
  })
  const view = mount(DocApproveStamp, { props: { pageOptions: { id: 1 } } })
  await settle()
  const texts = (selector: string) => view.findAll(selector).map((each) => each.text())
  // The third document lists no recipients and still carries the level 1 warning, so the level is
  // taken over the whole request and not document by document.
  expect(texts('.profit-clash-tips-box.serious')).toEqual(Array(3).fill('存在1级利益冲突'))
  expect(texts('h3')).toEqual(['用印文档3'])
  // A document that needs no recipient name has no such row, while one that needs it but has none
  // reads as a dash.
  expect(texts('.kx-label').filter((text) => text.startsWith('发函对象'))).toEqual([
    '发函对象甲、乙',
    '发函对象-',
  ])
})
