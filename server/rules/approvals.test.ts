import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { answerOf } from '@/api/request'
import { CASE_STATUS_ENUM } from '@/api/case-enums'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition } from '../testing.ts'

let service: Service
beforeEach(async () => {
  service = startLocalEdition()
  await signIn()
})

const { approve, client, doc, financial, flow, notice, personnel, plan, project } = $api
const kinds = {
  project_approve_accept: project.detailAccept,
  project_approve_change: project.detailChangeForApp,
  project_approve_derate: project.detailDerate,
  project_approve_unwind_refund_revoke: project.detailUnwindRefundRevoke,
  project_approve_renewal: project.getDetailRenewal,
  project_approve_end: project.detailEndForApp,
  project_approve_end_step: project.detailEndStep,
  project_approve_postpone: project.detailPostpone,
  project_approve_archive: project.getApproveArchiveInfo,
  archive_borrow_request: project.detailArchiveBorrow,
  project_approve_bid: project.detailBid,
  project_approve_bid_end: project.detailBidEnd,
  project_approve_consociation: project.detailConsociation,
  project_approve_consociation_change: project.detailChangeConsociationApp,
  project_approve_consociation_renewal: project.detailConsociationRenewal,
  project_approve_consociation_end: project.detailConsociationEnd,
  doc_approve_stamp: doc.detailStampForApp,
  doc_approve_change: doc.detailChangeForApp,
  approve_notice: notice.detailForApp,
  plan_approve: plan.detailDepartmentPlanForApp,
  normal_approve_reimburse: approve.detailReimburseForApp,
  normal_approve_payout: approve.detailPayoutForApp,
  normal_approve_borrow: approve.detailBorrowForApp,
  normal_approve_linkuan: approve.detailLinkuanForApp,
  normal_approve_claim: approve.detailClaimForApp,
  normal_approve_purchase: approve.detailPurchaseForApp,
  normal_approve_maintain: approve.detailMaintainForApp,
  finance_approve_wage: financial.confirmApproveDetail,
  personnel_approve_entry: personnel.entryExamineApp,
  personnel_approve_worker: approve.detailWorkerForApp,
  personnel_approve_leave: approve.detailLeaveOfficeForApp,
  personnel_approve_transfer: personnel.exchangeApproveApp,
  personnel_approve_transfer_salary: personnel.exchangeMoneyApproveApp,
  personnel_approve_recruitment: approve.detailRecruitmentForApp,
}

const find = (approve_type: string) =>
  service.firm.approvals.find((each) => each.approve_type === approve_type && each.status === 1)!
const waiting = async () => (await answerOf(approve.getToMeWaitDeal({ page: 1, page_size: 99 }))).rows
const mobiles: Record<number, string> = { 1001: '13800000001', 1005: '13800000005' }

test('there is an approval of every kind', async () => {
  for (const [approve_type, ask] of Object.entries(kinds)) {
    const { id } = service.firm.approvals.find((each) => each.approve_type === approve_type)!
    const detail = await answerOf<object>(ask({ id }))
    expect(detail, approve_type).toMatchObject({
      approve_type,
      header: { approve_status: expect.any(Number) },
    })
  }
})

test('whoever joins the firm is decided on with the pay after the probation', async () => {
  const { body } = await answerOf(personnel.entryExamineApp({ id: find('personnel_approve_entry').id }))
  expect(Number(body.work_total_salary)).toBeGreaterThan(0)
})

test('a decision hands over to the next approver, and the last one settles the matter for everybody', async () => {
  const approval = service.firm.approvals.find(
    ({ approve_type, received }) => approve_type === 'project_approve_end' && received.includes(1001),
  )!
  const { id, approve_type, project_id } = approval
  const open = () =>
    service.firm.todos
      .filter(
        ({ relate_id, type_code, finish_time }) =>
          relate_id === id && type_code === approval.todo_type && !finish_time,
      )
      .map(({ person_id }) => person_id)
  expect(open()).toEqual([1001])
  const before = await answerOf(approve.waitDealNum())
  await answerOf(flow.pass({ id, approve_type, comment: '<p>同意</p>' }))
  expect(open()).toEqual([1005])
  expect(await answerOf(approve.waitDealNum())).toMatchObject({ wait_deal: before.wait_deal - 1 })
  expect((await waiting()).map((row) => row.id)).not.toContain(id)
  await expect(answerOf(flow.pass({ id, approve_type }))).rejects.toThrow('该审批当前不需要您处理')

  await signIn(mobiles[1005])
  await answerOf(flow.pass({ id, approve_type }))
  expect(open()).toEqual([])
  expect(service.firm.cases.find((each) => each.id === project_id)!.status).toBe(CASE_STATUS_ENUM.Ended)
  const steps = await answerOf(flow.getFlowContent({ id, approve_type }))
  expect(steps.map(({ operate_type }) => operate_type)).toEqual([2, 2, 2, 2])

  const [filing] = service.firm.people.filter(({ name }) => steps.at(-1)!.name.includes(name))
  await signIn(filing.mobile)
  expect((await answerOf(approve.getAtMeListForApp({}))).rows.map((row) => row.id)).toEqual([id])
})

test('a refused case stands where it stood before', async () => {
  const { id, approve_type, project_id, received, project_status } = find('project_approve_change')
  await signIn(mobiles[received[0]])
  await answerOf(flow.refuse({ id, approve_type }))
  expect(service.firm.cases.find((each) => each.id === project_id)!.status).toBe(project_status)
})

test('a kind finds only itself, a group all its kinds', async () => {
  const found = async (type: string) => {
    const { rows } = await answerOf(approve.getToMeWaitDeal({ page: 1, page_size: 99, type }))
    return new Set(rows.map(({ approve_type }) => approve_type))
  }
  expect([...(await found('project_approve_consociation'))]).toEqual(['project_approve_consociation'])
  expect((await found('project_approve')).size).toBeGreaterThan(4)
})

test('what was read is never among the unread', async () => {
  const copies = async (filter: object) =>
    (await answerOf(approve.getAtMeListForApp({ page: 1, page_size: 99, ...filter }))).rows.length
  const all = await copies({})
  expect(all).toBeGreaterThan(0)
  expect(await copies({ read_status: 1, is_read: 1 })).toBe(all)
  expect(await copies({ read_status: 2, is_read: 1 })).toBe(0)
})

test('reading a copy marks it read', async () => {
  const { wait_read } = await answerOf(approve.waitDealNum())
  const { rows } = await answerOf(approve.getAtMeListForApp({ page: 1, page_size: 10, is_read: 1 }))
  expect(rows).toHaveLength(wait_read)
  const stamp = rows.find(({ approve_type }) => approve_type === 'doc_approve_stamp')!
  await answerOf(doc.detailStampForApp({ id: stamp.id }))
  expect((await answerOf(approve.waitDealNum())).wait_read).toBe(wait_read - 1)
})

test('a comment can be answered, and takes its answers with it', async () => {
  const { id, approve_type } = service.firm.approvals.find((each) => each.id === 8001)!
  const { instanceid } = await answerOf(doc.detailStampForApp({ id }))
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
  const [, response] = await client.getJoinInClientInfo({ id })
  expect(response!.data).toMatchObject({ header: { originator_name: '罗景行' }, data: { operate: true } })
  await answerOf(client.joinClientOperate({ id, result: 'pass' }))
  expect((await answerOf(client.getJoinInClientInfo({ id }))).operate).toBe(false)
})
