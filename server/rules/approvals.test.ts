/*
 * Plays approvals through from the client's side: the tests call the app's own $api against the
 * local edition and then check both the answers and the records the service holds. Whoever signed
 * in last is the caller, so a test changes sides by signing in again between two calls. Many
 * expectations rest on the sample records, such as persons 1001 and 1005, approval 8001 and
 * cooperation 9805, and break when those change.
 */
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import { CASE_STATUS_ENUM } from '@/api/case-enums'
import { approvalKinds } from '../records/approvals.ts'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

/**
 * Replaced before each test, so helpers have to read it when they are called and must not keep its
 * firm.
 */
let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

const { approve, client, doc, flow, personnel, project } = $api

/**
 * Takes the first approval of the kind that still awaits a decision. Without one in the sample the
 * result is undefined in spite of its type, and the test fails where it reads a field.
 */
const find = (approve_type: string) =>
  service.firm.approvals.find((each) => each.approve_type === approve_type && each.status === 1)!
const waiting = async () => (await answerOf(approve.getToMeWaitDeal({ page: 1, page_size: 99 }))).rows
/**
 * Only these two can be signed in by id, so a test that looks up received[0] needs one of them as
 * approver.
 */
const mobiles: Record<number, string> = { 1001: '13800000001', 1005: '13800000005' }

test('whoever joins the firm is decided on with the pay after the probation', async () => {
  const { body } = await answerOf(personnel.entryExamineApp({ id: find('personnel_approve_entry').id }))
  expect(Number(body.work_total_salary)).toBeGreaterThan(0)
})

test('a new post with the same pay costs nobody anything', async () => {
  const present = await answerOf(personnel.getAdminInfo({ id: 1009 }))
  const { basic_salary, achieve_salary, post_salary, other_salary } = present
  // The present pay is sent back unchanged, so that only department and duty differ and both
  // totals have to agree.
  const same = { basic_salary, achieve_salary, post_salary, other_salary }
  await answerOf(personnel.applyExchange({ id: 1009, department_id: 103, duty_id: 2, ...same }))
  const { body } = await answerOf(personnel.exchangeApproveApp({ id: service.firm.approvals.at(-1)!.id }))
  expect(Number(body.after_total_salary)).toBe(Number(body.total_salary))
})

test('a decision hands over to the next approver, and the last one settles the matter for everybody', async () => {
  const approval = service.firm.approvals.find(
    ({ approve_type, received }) => approve_type === 'project_approve_end' && received.includes(1001),
  )!
  const { id, approve_type, project_id } = approval
  // Those who still have this approval to do. The type_code is compared as well, because relate_id
  // alone does not tell what sort of record a to-do is about.
  const open = () =>
    service.firm.todos
      .filter(
        ({ relate_id, type_code, finish_time }) =>
          relate_id === id && type_code === approvalKinds[approval.approve_type].todo && !finish_time,
      )
      .map(({ person_id }) => person_id)
  expect(open()).toEqual([1001])
  // Has to be read before the decision, as the count is later compared with this one less one.
  const before = await answerOf(approve.waitDealNum())
  await answerOf(flow.pass({ id, approve_type, comment: '<p>同意</p>' }))
  expect(open()).toEqual([1005])
  expect(await answerOf(approve.waitDealNum())).toMatchObject({ wait_deal: before.wait_deal - 1 })
  expect((await waiting()).map((row) => row.id)).not.toContain(id)
  // The approval has moved on to 1005, so the same person cannot pass it twice.
  await expect(answerOf(flow.pass({ id, approve_type }))).rejects.toThrow('该审批当前不需要您处理')

  await signIn(mobiles[1005])
  await answerOf(flow.pass({ id, approve_type }))
  expect(open()).toEqual([])
  expect(service.firm.cases.find((each) => each.id === project_id)!.status).toBe(CASE_STATUS_ENUM.Ended)
  const steps = await answerOf(flow.getFlowContent({ id, approve_type }))
  // Four entries, all done: the application, the two decisions and the filing, which comes last.
  expect(steps.map(({ operate_type }) => operate_type)).toEqual([2, 2, 2, 2])

  // The name of a step is a list of names, so this matches whole names and not parts of them.
  const [filing] = service.firm.people.filter(({ name }) => steps.at(-1)!.name.includes(name))
  await signIn(filing.mobile)
  expect((await answerOf(approve.getAtMeListForApp({}))).rows.map((row) => row.id)).toEqual([id])
})

test('a refused case stands where it stood before', async () => {
  // The project_status is the one the case had before the application, and the refusal has to
  // bring it back.
  const { id, approve_type, project_id, received, project_status } = find('project_approve_change')
  await signIn(mobiles[received[0]])
  await answerOf(flow.refuse({ id, approve_type, comment: '材料不齐' }))
  expect(service.firm.cases.find((each) => each.id === project_id)!.status).toBe(project_status)
})

test('a kind finds only itself, a group all its kinds', async () => {
  const found = async (type: string) => {
    const { rows } = await answerOf(approve.getToMeWaitDeal({ page: 1, page_size: 99, type }))
    return new Set(rows.map(({ approve_type }) => approve_type))
  }
  // The name of this kind also begins those of its _change, _renewal and _end kinds, so matching
  // by the beginning alone would find too much.
  expect([...(await found('project_approve_consociation'))]).toEqual(['project_approve_consociation'])
  expect((await found('project_approve')).size).toBeGreaterThan(4)
})

test('whoever is named for a copy keeps it once the approval is over', async () => {
  const { id, approve_type, copied } = service.firm.approvals.find(({ title }) => title === '会议室显示屏')!
  expect(copied).toContain(1001)
  await signIn(mobiles[1005])
  await answerOf(flow.pass({ id, approve_type }))
  await signIn()
  const { rows } = await answerOf(approve.getAtMeListForApp({ page: 1, page_size: 99 }))
  expect(rows.map((row) => row.id)).toContain(id)
})

test('what was read is never among the unread', async () => {
  const copies = async (filter: object) =>
    (await answerOf(approve.getAtMeListForApp({ page: 1, page_size: 99, ...filter }))).rows.length
  const all = await copies({})
  expect(all).toBeGreaterThan(0)
  // No copy has been opened yet, so all of them pass both filters. A read_status of 2 asks for
  // read copies and is_read for unread ones, which no copy can be at once.
  expect(await copies({ read_status: 1, is_read: 1 })).toBe(all)
  expect(await copies({ read_status: 2, is_read: 1 })).toBe(0)
})

test('reading a copy marks it read', async () => {
  const { wait_read } = await answerOf(approve.waitDealNum())
  // The length equals wait_read only while no more than ten copies are unread, as the page ends
  // there.
  const { rows } = await answerOf(approve.getAtMeListForApp({ page: 1, page_size: 10, is_read: 1 }))
  expect(rows).toHaveLength(wait_read)
  const stamp = rows.find(({ approve_type }) => approve_type === 'doc_approve_stamp')!
  // Opening the detail is what marks the copy read; listing it, as above, does not.
  await answerOf(doc.detailStampForApp({ id: stamp.id }))
  expect((await answerOf(approve.waitDealNum())).wait_read).toBe(wait_read - 1)
})

test('a comment can be answered, and takes its answers with it', async () => {
  const { id, approve_type } = service.firm.approvals.find((each) => each.id === 8001)!
  const { instanceid } = await answerOf(doc.detailStampForApp({ id }))
  // Comments stand among the other entries of each step; the empty array drops whatever is not a
  // comment.
  const comments = async () =>
    (await answerOf(flow.getFlowContent({ id, approve_type }))).flatMap(({ admin_info }) =>
      admin_info.flatMap((entry) => (entry.is_comment ? entry : [])),
    )
  const known = (await comments()).length
  await answerOf(
    flow.addComment({ instanceid, content: '<p>请补章</p>', pid: '', doc_ids: [], at_admin_ids: ['1009'] }),
  )
  const added = (await comments()).find(({ content }) => content.includes('请补章'))!
  expect(added.button.del).toBe(true)
  // With the id of a comment as pid this is an answer to it, while the empty pid above starts a
  // new one.
  await answerOf(
    flow.addComment({ instanceid, content: '<p>已补</p>', pid: added.id, doc_ids: [], at_admin_ids: [] }),
  )
  expect(await answerOf(flow.getReplyList({ id: added.id }))).toHaveLength(1)
  await answerOf(flow.delComment({ id: added.id }))
  expect(await comments()).toHaveLength(known)
  await expect(answerOf(flow.getReplyList({ id: added.id }))).rejects.toThrow()
})

test('whether a client was handed over stands beside the answer with its header', async () => {
  const [{ id }] = service.firm.clientHandovers
  // The header lies beside the data, and answerOf hands out only the data, so the raw response is
  // needed here.
  const [, response] = await client.getJoinInClientInfo({ id })
  expect(response!.data).toMatchObject({ header: { originator_name: '罗景行' }, data: { operate: true } })
  await answerOf(client.joinClientOperate({ id, result: 'pass' }))
  expect((await answerOf(client.getJoinInClientInfo({ id }))).operate).toBe(false)
})

test('money is asked for with the same receipts until it was agreed to, and never again', async () => {
  const { id: receipt } = service.firm.files[0]
  const claim = { fee_info: { use: '差旅' }, amount: 800, remark: '备用金', attachments: [receipt] }
  const type = 'normal_approve_borrow'
  // Decides on the newest approval as 1005 and signs the applicant in again, so the calls that
  // follow are the applicant's.
  const decide = async (how: 'refuse' | 'pass') => {
    const { id } = service.firm.approvals.at(-1)!
    await signIn(mobiles[1005])
    await answerOf(flow[how]({ id, approve_type: type, comment: '阅' }))
    await signIn()
  }
  await answerOf(approve.borrow(claim))
  // The shared receipt is what makes the two applications the same; amount and remark are not
  // compared.
  await expect(answerOf(approve.borrow(claim))).rejects.toThrow('已有申请正在审批')
  // Stays the id of the first application, so mayRestart goes on asking about that one after the
  // second is sent.
  const { id } = service.firm.approvals.at(-1)!
  const mayRestart = async () => (await answerOf(approve.detailBorrowForApp({ id }))).button_option.restart
  await decide('refuse')
  expect(await mayRestart()).toBe(true)
  await answerOf(approve.borrow(claim))
  await decide('pass')
  // The first was refused and could be sent again, but the second with the same receipt has been
  // agreed to, and that rules out a restart for good.
  expect(await mayRestart()).toBe(false)
  await expect(answerOf(approve.borrow(claim))).rejects.toThrow('该申请已审批通过')
})

test('a cooperation is a draft for its applicant alone, and once agreed to changes by its applications', async () => {
  const stored = service.firm.cooperations.find(({ id }) => id === 9805)!
  const { admin_id, isOver, contract: contract_info, ...form } = stored
  // The amount differs from the 24000 sent below, so a draft that got through where it should be
  // turned away would show in the stored record.
  const draft = { ...form, amount: '1', contract_info }
  await signIn(mobiles[1005])
  await expect(answerOf(project.editConsociation(draft))).rejects.toThrow('当前不能重新发起')
  await signIn()
  await answerOf(project.editConsociation({ ...draft, amount: '24000' }))
  await expect(answerOf(project.editConsociation(draft))).rejects.toThrow('当前不能重新发起')
  const { id, approve_type } = service.firm.approvals.at(-1)!
  await signIn(mobiles[1005])
  await answerOf(flow.pass({ id, approve_type }))
  await signIn()
  await expect(answerOf(project.editConsociation(draft))).rejects.toThrow('当前不能重新发起')
  await expect(answerOf(project.getEditConsociationInfo({ id: draft.id }))).rejects.toThrow()
  expect(stored.amount).toBe('24000')

  // Once agreed to, the cooperation changes by applications such as this one, and again only one
  // of them may be open at a time.
  const renewal = { id: draft.id, end_time: '2033-01-01', new_contract: stored.contract }
  await answerOf(project.consociationRenewal(renewal))
  await expect(answerOf(project.consociationRenewal(renewal))).rejects.toThrow('已有申请正在审批')
})

test('a head who is alone in his law firm decides for himself, and nobody files it', async () => {
  await signIn('13800000031')
  const { firm } = service
  // With every other account gone there is no colleague left to decide, so the approver falls back
  // to the applicant himself.
  firm.accounts = firm.accounts.filter(({ mobile }) => mobile === '13800000031')
  await answerOf(
    approve.linkuan({ amount: 600, fee_info: { use: '1', abstract: '交通费' }, remark: '', attachments: [] }),
  )
  const { id, approve_type } = firm.approvals.at(-1)!
  const steps = async () =>
    (await answerOf(flow.getFlowContent({ id, approve_type }))).map(({ name }) => name)
  expect(await steps()).toEqual([['卢文澜'], ['卢文澜']])
  await answerOf(flow.pass({ id, approve_type }))
  expect(firm.approvals.at(-1)!.status).toBe(2)
  // Still the application and the decision only: no entry for filing is added, as nobody is there
  // to do it.
  expect(await steps()).toHaveLength(2)
})

test('the last one who can look into a conflict of interest has to decide', async () => {
  const approval = service.firm.approvals.find(({ received }) => received.join() === '1001')!
  // Turns the current step into a conflict review by two people. The received list has to be set
  // along with it, since that decides who may act now.
  Object.assign(approval.steps[approval.step], { type: 2, people: [1001, 1009] })
  approval.received = [1001, 1009]
  const { id, approve_type } = approval
  await answerOf(flow.waiver({ id, approve_type }))
  await signIn('13800000009')
  // After the first waiver only one reviewer is left, and a waiver needs somebody else who can
  // still decide.
  await expect(answerOf(flow.waiver({ id, approve_type }))).rejects.toThrow('请您作出决定')
  // An empty paragraph from the editor does not count as a comment, and a refusal needs one.
  await expect(answerOf(flow.refuse({ id, approve_type, comment: '<p><br></p>' }))).rejects.toThrow(
    '审批意见',
  )
  await answerOf(flow.refuse({ id, approve_type, comment: '<p>有冲突</p>' }))
  const steps = await answerOf(flow.getFlowContent({ id, approve_type }))
  expect(steps.map(({ operate_type }) => operate_type)).toEqual([2, -1])
})
