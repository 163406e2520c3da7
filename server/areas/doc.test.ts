/*
 * Tests the document libraries and the sealing of files through the calls of the client, on a
 * local edition that starts anew each time. The helpers list a folder, find a file by name and
 * read the text of a refusal; most tests act, then list again and compare. Where a state would
 * need an approver or hours of waiting, the records in service.firm are set directly. The sealing
 * test also checks that different lists agree on one file.
 */
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import type { DocItem } from '@/api/library-record'
import { answerOf } from '@/api/request'
import { agreed } from '../rules/approval-decisions.ts'
import { applyForSeal, endSealing } from '../rules/seals.ts'
import { keep } from '../files.ts'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

const list = (query?: object) => answerOf($api.doc.getMyList(query))
/**
 * Takes the first hit, so a search text has to lead to the wanted entry before others.
 */
const found = async (search: string) => (await list({ search })).rows[0]
const namesIn = async (pid: number) =>
  (await list({ pid, order_field: 'filename' })).rows.map(({ filename }) => filename)
const move = (ids: number[], pid: number) => $api.docs.docShareMoveCopy({ ids, pid, is_copy: 0 })
/**
 * The second place of the result holds the response, and an empty msg there means that the call
 * went through.
 */
const refusalOf = async (call: ReturnType<typeof move>) => (await call)[1]!.data.msg

test('all libraries come at once, and none writes a file before somebody looks', async () => {
  const { rows, total } = await list()
  const { files } = service.firm
  const before = files.length
  expect([total, rows[0].filename, rows.at(-1)!.id]).toEqual([55, '我的文件夹', -6])
  expect((await list({ search: '委托代理合同', page: 1, page_size: 2 })).total).toBeGreaterThan(40)
  // More than 40 entries match, but just the two on the page have their files written.
  expect(files.length - before).toBe(2)
})

test('a folder tells its way from its library, and an empty text beside it is no search', async () => {
  const { pid, id } = await found('现场照片（东侧）')
  const { file_url, rows, button_option } = await list({ pid, search: '' })
  // The first step of the way is the library itself and is cut off here.
  expect(file_url.map(({ name }) => name).slice(1)).toEqual(['证据材料', '现场照片'])
  expect([rows.length, rows.some((row) => row.id === id), button_option.add]).toEqual([3, true, true])
  expect((await list({ pid: -6 })).button_option.add).toBe(false)
})

test('a name leads to the libraries of its cases first', async () => {
  const { rows, total } = await list({ search: '青檐', page: 1, page_size: 3 })
  expect(rows).toMatchObject(Array(3).fill({ filename: expect.stringContaining('青檐'), relate_type: 4 }))
  const all = await list({ search: '青檐' })
  // Asked without a page, the same search returns as many rows as the paged one gave as its total.
  expect(all.rows).toHaveLength(total)
  // A plain file at the end shows that the libraries do not merely come along but stand in front.
  expect(all.rows.at(-1)!.is_dir).toBe(0)
})

test('what is moved or copied finds its name free, and no folder goes into itself', async () => {
  const [templates, contract] = [await found('合同范本'), await found('保密协议（范本）')]
  expect(await refusalOf(move([templates.id], templates.id))).toBe('不能放入该文件夹自身或其子文件夹')
  expect(await refusalOf(move([contract.id], templates.id))).toBe('文件已在该文件夹中')

  // A negative pid names a whole library: -5001 is that of case 5001, as the relate_id below
  // confirms.
  const copy = (name: string) =>
    $api.docs.docShareMoveCopy({ ids: [templates.id], pid: -5001, is_copy: 1, name })
  // A name the user chose himself is refused when taken, and not numbered as on upload.
  expect(await refusalOf(copy('委托手续'))).toBe('该名称已存在：委托手续')
  await copy('范本')
  const copied = (await list({ pid: -5001 })).rows.find(({ filename }) => filename === '范本')!
  expect(copied).toMatchObject({ relate_type: 4, relate_id: 5001, child_file_count: 3 })

  // Puts the copy where a folder named 合同范本 already is, which the refused renaming below depends
  // on.
  expect(await refusalOf(move([copied.id], 0))).toBe('')
  expect(await namesIn(copied.id)).toEqual(await namesIn(templates.id))
  expect(await refusalOf($api.docs.docShareRename({ id: copied.id, name: '合同范本' }))).toBe(
    '该名称已存在：合同范本',
  )
  await $api.docs.docShareDel({ ids: [templates.id, contract.id] })
  // The one that remains is in the copied folder, so deleting the originals does not reach into
  // the copy.
  expect((await list({ search: '保密协议（范本）' })).total).toBe(1)
})

test('files that come with one name, or with one that nobody may type, can all be moved', async () => {
  // Two equal names, and one with a colon, which renaming would refuse.
  const names = ['image.jpg', 'image.jpg', '合同: 终稿.pdf']
  const doc_info = names.map((name) => ({
    id: keep(service.firm, new Blob([name]), name).id,
    category_id: 0,
  }))
  const { id, pid } = await found('合同范本')
  await answerOf($api.doc.uploadDocApp({ pid, doc_info }))
  const added = (await list({ pid })).rows.filter(({ filename }) => /image|终稿/.test(filename))
  // The second image gets a number before its extension, while the colon stays as it came.
  expect(added.map(({ filename }) => filename)).toEqual(['image.jpg', 'image (2).jpg', '合同: 终稿.pdf'])
  const ids = added.map((row) => row.id)
  // Moving checks whether a name is free but not how it is written, or the third file would be
  // stuck.
  expect(await refusalOf(move(ids, id))).toBe('')
  expect(await refusalOf($api.docs.docShareRename({ id: ids[0], name: '图: 一.jpg' }))).toContain('不能包含')
})

test('whoever is not on a case reaches none of its files', async () => {
  // The ids are collected while the first account is signed in; the second could not find them by
  // searching.
  const { id, pid } = await found('青檐')
  const summons = await found('传票')
  await signIn('13800000003')
  for (const entry of [id, pid, summons.id])
    await expect(answerOf($api.docs.docShareInfo({ id: entry }))).rejects.toThrow()
})

/**
 * Cuts a file down to what sealing shows: status, text and the names of the buttons switched on.
 * The names keep the order of button_option, and the expectations depend on that order.
 */
const offered = ({ status, status_text, button_option }: DocItem) => [
  status,
  status_text,
  Object.entries(button_option!)
    .filter(([key, is]) => is && /stamp|cancel|seal|electronic|password/.test(key))
    .map(([key]) => key),
]

/** What the library, the case and both searches tell of a file, which has to be one and the same. */
async function stateOf({ id, pid, filename: search }: DocItem) {
  // The query is spread last, so it can replace the defaults.
  const caseList = (query: object) => answerOf($api.project.getDocList({ id: 5001, page_size: 99, ...query }))
  const lists = [
    await list({ pid }),
    await list({ search, page: 1, page_size: 99 }),
    await caseList({ pid }),
    await caseList({ search }),
  ]
  // A list that lacks the file makes this fail, so its presence is checked along with its state.
  const states = lists.map(({ rows }) => offered(rows.find((row) => row.id === id)!))
  // Compared as JSON because a Set tells arrays apart by identity, and four equal ones would count
  // as four.
  expect(new Set(states.map((state) => JSON.stringify(state))).size).toBe(1)
  return states[0]
}

test('a seal goes from its application to the signing and back, step by step', async () => {
  const { rows } = await answerOf($api.project.getDocList({ id: 5001, search: '授权委托书' }))
  const [file] = rows
  const { id } = file
  expect(await stateOf(file)).toEqual([0, '', ['stamp']])
  const { firm } = service
  // Any pending approval of the caller will do, since applyForSeal ties the file to it by id.
  const approval = firm.approvals.find(({ admin_id, status }) => admin_id === 1001 && status === 1)!
  applyForSeal(
    firm.libraries.get(5001)!.filter((entry) => entry.id === id),
    approval.id,
  )
  expect(await stateOf(file)).toEqual([11, '用印审批中', ['cancel']])
  // Nothing on the file changes here, yet its status does: it is read from the approval at each
  // look.
  approval.status = agreed
  const approved = [12, '用印已通过', ['cancel_stamp', 'show_password', 'electronic_seal']]
  expect(await stateOf(file)).toEqual(approved)

  const sign = () => $api.esign.electronicSeal({ att_id: id, list: [] })
  // The first attempt fails for want of the real-name check, which the next call settles.
  expect((await sign())[1]!.data.msg).toBe('请先完成实名认证')
  await $api.esign.getPsnAuthUrl()
  await sign()
  const running = [12, '签署中', ['electronic_detail', 'urge_electronic', 'cancel_electronic_third']]
  expect(await stateOf(file)).toEqual(running)
  await $api.esign.cancelElectronicThird({ att_id: id })
  expect(await stateOf(file)).toEqual([12, '待发起签署', ['continue_electronic', 'cancel_electronic']])
  // Leads back to the seal on paper, still granted; the call after it drops the seal, and the file
  // is as at the start.
  await $api.doc.cancelElectronic({ id })
  expect(await stateOf(file)).toEqual(approved)
  await $api.doc.cancelStamp({ id })
  expect(await stateOf(file)).toEqual([0, '', ['stamp']])
})

test('a letter asks for whom it is only in a case with parties', async () => {
  const { rows } = await answerOf($api.project.getDocList({ id: 5001, search: '律师事务所函' }))
  const [{ id }] = rows
  // Cleared so that the file can be applied for, whatever seal it had.
  service.firm.libraries.get(5001)!.find((entry) => entry.id === id)!.seal = undefined
  const asks = async () =>
    (await answerOf($api.doc.applyStamp({ ids: [id] }))).doc_info.map((file) => file.need_accept_name)
  expect(await asks()).toEqual([true])
  const each = service.firm.cases.find((one) => one.id === 5001)!
  // All three lists have to be empty, as a party of any kind would be someone to address the
  // letter to.
  Object.assign(each, { mandator_ids: [], client_ids: [], opposite_client_ids: [] })
  expect(await asks()).toEqual([false])
})

test('with the code for its seal handed out, a file stays as it is until the code has run out', async () => {
  const shown = async () =>
    (await answerOf($api.project.getDocList({ id: 5001, search: '授权委托书' }))).rows[0]
  const { id, pid } = await shown()
  const entry = service.firm.libraries.get(5001)!.find((each) => each.id === id)!
  entry.seal = { approve_id: 0, stamp_type: 2, stamp_status: 0, archive_status: 0 }
  const { password } = await answerOf($api.doc.getStampPassword({ id }))
  // The second request must return the code already handed out and not a new one.
  expect(await answerOf($api.doc.getStampPassword({ id }))).toMatchObject({ password })
  const inUse = { status_text: '用印中', button_option: { cancel_stamp: false, del: false } }
  expect(await shown()).toMatchObject(inUse)
  expect(await refusalOf($api.doc.cancelStamp({ id }))).toContain('当前不能进行此操作')
  // The folder is refused because of the file in it, and the message names that file.
  expect(await refusalOf($api.docs.docShareDel({ ids: [pid] }))).toContain(`“${entry.filename}”正在用印`)
  expect(await namesIn(pid)).toContain(entry.filename)

  // Ends the code at once instead of after its two hours; from then on both refused calls go
  // through.
  entry.seal.code!.until = 0
  expect(await refusalOf($api.doc.cancelStamp({ id }))).toBe('')
  expect(await refusalOf($api.docs.docShareDel({ ids: [pid] }))).toBe('')
})

test('whoever has a file signed learns how that ends', async () => {
  const { id } = await found('顾问服务协议')
  await $api.esign.getPsnAuthUrl()
  // The order matters: a refusal leaves the file at 待发起签署, from where the second round can start
  // the signing again.
  for (const [isRefused, type_code, status_text] of [
    [true, 'esign_reject', '待发起签署'],
    [false, 'esign_finish', '已签署'],
  ] as const) {
    await $api.esign.continueElectronic({ att_id: id, list: [] })
    // The count shows that some signing was in fact ended, so the status below is not one left
    // from before.
    expect(endSealing(service, isRefused)).toBeGreaterThan(0)
    expect((await found('顾问服务协议')).status_text).toBe(status_text)
    expect(service.firm.notifications.at(-1)).toMatchObject({ person_id: 1001, type_code, relate_id: id })
  }
})

test('how a file was signed can be read in the archive, too', async () => {
  const entry = service.firm.libraries.get(5052)!.find(({ is_dir }) => !is_dir)!
  entry.seal = { approve_id: 0, stamp_type: 1, stamp_status: 2, archive_status: 2 }
  expect((await answerOf($api.esign.electronicDetail({ att_id: entry.id }))).url).toContain(entry.id)
})

test('withdrawing an application frees all its files', async () => {
  // One application covers both files: it is withdrawn by way of the first, and the second is
  // looked at.
  const { approve_id, approve_type } = await found('保密承诺书')
  await $api.flow.cancel({ id: approve_id, approve_type })
  expect((await found('保密协议（青檐建材）')).status).toBe(0)
})

test('an archive holds folders with all that is in them', async () => {
  const { id } = await found('合同范本')
  const { url, filename } = await answerOf($api.doc.docDownloadZip({ list: [{ id }] }))
  expect(filename).toBe('合同范本.zip')
  const content = await fetch(url).then((file) => file.text())
  // PK opens every zip that has entries, and [^] also matches line breaks. The names must appear
  // in this order: the folder with its file, then word/document.xml from inside the docx. As a
  // docx is itself a zip, that last name can be read only if it is stored without being compressed
  // again.
  expect(content).toMatch(/^PK[^]*合同范本\/买卖合同（范本）.docx[^]*word\/document.xml/)
})
