/*
 * Mounts four approval views on made-up records and compares the headings and labelled rows they
 * draw with exact lists of text. No server takes part: each test replaces operations of the
 * project API with fixed answers, and show then mounts the view and hands it back for reading. The
 * spies have to be set before the view is mounted, because the view asks for its record by itself.
 * The last test also plays out a conflict check that fails twice before it succeeds.
 */
import { config } from '@vue/test-utils'
import { h, type Component } from 'vue'
import { expect, test, vi } from 'vitest'
import { $api } from '@/api'
import type { ApiCallResult } from '@/api/request'
import { mountPages, settle } from '@/platform/pages/testing'
import { installHelpers } from '@/utils/install'
import ProjectApproveAccept from './project_approve_accept.vue'
import ProjectApproveDerate from './project_approve_derate.vue'
import ProjectApproveEnd from './project_approve_end.vue'
import Termination from './project_approve_unwind_refund_revoke.vue'

config.global.plugins = [installHelpers]

const { project } = $api
/**
 * Answers are pairs of an error and a response, so null in front means that the call itself went
 * through. Code 1 is an accepted request; passing 0 makes it a refusal, for which msg is the text
 * that the view is expected to hand on.
 */
const answered = (data: unknown, code = 1) =>
  [null, { data: { code, msg: '检测失败', data } }] as unknown as ApiCallResult<never>

/**
 * The cast gives the spy one definite signature, since a union of all operation names would not
 * type-check; at run time the operation that was passed is the one replaced. Only this first call
 * is answered here, so a view that asks for more needs its other spies set before show is called.
 */
async function show(view: Component, operation: keyof typeof project, record: object) {
  vi.spyOn(project, operation as 'detailEndForApp').mockResolvedValue(answered(record))
  const { app } = await mountPages({ '/approval': () => h(view, { pageOptions: { id: 1 } }) })
  return app.getComponent(view)
}

type Shown = Awaited<ReturnType<typeof show>>
/**
 * Headings and rows are read in document order, so the comparisons below also fix the order in
 * which the parts appear.
 */
const titles = (view: Shown) => view.findAll('h3').map((title) => title.text())
const rows = (view: Shown) => view.findAll('.kx-label').map((row) => row.text())

const file = (id: number) => ({ id, filename: `${id}.pdf`, filesize: 1, imagetype: 'pdf', url: '' })
/**
 * items(2) gives 项0 and 项1, both with an empty value, which a view is expected to draw as a dash.
 */
const items = (count: number) =>
  Array.from({ length: count }, (_, index) => ({ field: '', label: `项${index}`, value: '' }))
const case_info = { category_id: 1, category_name: '民事', name: '买卖合同纠纷', number: '1' }

// Each entry gives the terms, the expected rows and the expected headings. Seven invoice items
// come under three numbered headings, while a single item has a heading without a number. An
// amount of 0 beside a risk amount of 800 is left out, yet an invoiced sum of 0 does read 0元. For
// the fee by stages, the old 300 and the new 600 must both be seen.
test.each<[string, object, string[], string[]]>([
  [
    'a voided case, paid in instalments, with several invoices',
    { type: 7, pay_type: 2, amount: 12000, invoice_info: items(7) },
    ['作废金额12,000', ...items(7).map(({ label }) => `${label}-`)],
    ['申请内容', '交回发票1', '交回发票2', '交回发票3'],
  ],
  [
    'an unknown type with one invoice',
    { type: 18, pay_type: 1, amount: 500, invoice_info: items(1) },
    ['金额500', '项0-'],
    ['申请内容', '交回发票'],
  ],
  [
    'a fee that depends on success, of which only one part changes',
    { type: 6, pay_type: 4, amount: 0, risk_amount: 800, refund_attachments_info: [] },
    ['退款金额风险：800元'],
    ['申请内容'],
  ],
  [
    'a fee by stages that is cut',
    {
      type: 6,
      pay_type: 5,
      receive_list: [{ step_name: '一审', amount: 300 }],
      amount_info: { invoice_amount: 0, receipt_amount: 900 },
      new_basic_amount: { amount: 600, receive_list: [{ step_name: '一审', amount: 600 }] },
    },
    ['解约金额一审：300元', '变基础收费600元\n一审：600元', '开票金额0元', '到账金额900元'],
    ['申请内容', '款项信息'],
  ],
])('a termination: %s', async (_, terms, texts, heads) => {
  // The terms are spread last, so an entry may replace any of the common fields. The empty remark
  // is expected to add no row in this view, unlike in the reduction below, where it reads as a
  // dash.
  const body = { case_info, approve_info: [], remark: '', ...terms }
  const view = await show(Termination, 'detailUnwindRefundRevoke', { body })
  expect([rows(view), titles(view)]).toEqual([texts, heads])
})

test('a reduction is always called so, and has no statement about a refund without a file', async () => {
  // The record calls itself 退费, but the type row must still read 减免. The file list arrives as an
  // empty string instead of an array, and the view has to cope with that without drawing a heading
  // for it.
  const record = { type_text: '退费', pay_type: 1, amount: 5, derate_reason: '困难', invoice_info: items(3) }
  const view = await show(ProjectApproveDerate, 'detailDerate', { ...record, refund_attachments_info: '' })
  expect(rows(view)).toEqual(['类型减免', '减免原因困难', '退费金额5', '备注-'])
  expect(titles(view)).toEqual(['申请内容', '补充信息'])
})

// Numbers are added to the heading only for the lawsuit, and only when there is more than one
// document; the two documents of category 33 share the same plain heading.
test.each([
  ['two documents of a lawsuit', 1, 2, ['司法文书1', '司法文书2']],
  ['one document of a lawsuit', 1, 1, ['司法文书']],
  ['two documents of a consultation', 33, 2, ['法律意见书', '法律意见书']],
])('the end of a case without parties and with %s', async (_, category_id, count, heads) => {
  const body = {
    case_info: { ...case_info, category_id },
    basic_info: [],
    approve_info: [
      { field: 'a', label: '标的', value: 0 },
      { field: 'b', label: '结案方式', value: '判决' },
    ],
    attachment_info: [file(1), file(2)].slice(0, count),
    remark: '',
  }
  const view = await show(ProjectApproveEnd, 'detailEndForApp', { body })
  expect(titles(view)).toEqual(['基本信息', '结案信息', ...heads])
  // The field 标的 stands first in approve_info with the value 0, so finding 结案方式 in the first row
  // shows that the zero did not take that place.
  expect(rows(view)[0]).toBe('结案方式判决')
})

const filing = { project_id: 5, contract_info: [file(1)], attachments_info: [file(2)], remark: '急' }

test.each([
  ['a letter', 45, 6, '相同当事人案件 6', ['服务文档']],
  ['a lawsuit', 1, 1, '承揽人程若安', ['相同当事人案件', '合同文档', '附件', '补充信息']],
])('the filing of %s', async (_, category_id, total, text, heads) => {
  // A single row is sent even where the total is 6, so the 6 that the letter has to show can only
  // come from total.
  const cases = { total, rows: [{ ...case_info, id: 9, contractor: '程若安' }] }
  vi.spyOn(project, 'getSameClientCaseList').mockResolvedValue(answered(cases))
  const view = await show(ProjectApproveAccept, 'detailAccept', { ...filing, category_id })
  expect(view.text()).toContain(text)
  // The first heading is left out of the comparison; what follows it depends on the category.
  expect(titles(view).slice(1)).toEqual(heads)
})

test('a party whose check failed never counts as free of conflict, and is asked about again', async () => {
  vi.spyOn(project, 'getSameClientCaseList').mockResolvedValue(answered({ total: 0, rows: [] }))
  // The answers are used up in the order of the calls: party 8 has a level 2 conflict, party 7
  // fails, the first retry fails too, and the second retry finds level 1 for party 7.
  const check = vi
    .spyOn(project, 'profitClashCheckNew')
    .mockResolvedValueOnce(answered({ tips: [{ id: 8, level: 2, level_name: '2级' }] }))
    .mockResolvedValueOnce(answered(null, 0))
    .mockResolvedValueOnce(answered(null, 0))
    .mockResolvedValueOnce(answered({ tips: [{ id: 7, level: 1, level_name: '1级' }] }))
  const view = await show(ProjectApproveAccept, 'detailAccept', {
    ...filing,
    mandator_client_list: [{ id: 8, name: '甲' }],
    client_list: [{ id: 7, name: '乙', lawsuit_position: 1 }],
  })
  const banners = () => view.findAll('.profit-clash-tips-box').map((banner) => banner.text())
  const unchecked = '部分当事人未完成利益冲突检测，点此重试'
  expect(banners()).toEqual(['存在2级利益冲突', unchecked])

  // The second banner is the one that offers the retry; the first one tells the conflict already
  // found.
  await view.findAll('.profit-clash-tips-box')[1].trigger('click')
  await settle()
  expect(banners()).toEqual(['存在2级利益冲突', unchecked])
  // Two checks have failed by now, but just one refusal was emitted, with the message of the
  // server.
  expect(view.emitted('refused')).toEqual([['检测失败']])

  await view.findAll('.profit-clash-tips-box')[1].trigger('click')
  await settle()
  // Level 1 replaces level 2, so the lower number is the graver conflict, and the offer to retry
  // is gone.
  expect(banners()).toEqual(['存在1级利益冲突'])
  const asked = { id: 5, client_ids: [7], client_list: [{ id: 7, name: '乙', lawsuit_position: 1 }] }
  // Two calls on opening and one for each tap make four. A retry for both parties would make more
  // calls or carry other ids than the 7 expected here.
  expect(check).toHaveBeenCalledTimes(4)
  expect(check).toHaveBeenLastCalledWith(expect.objectContaining(asked))
})
