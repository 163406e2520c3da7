/*
 * Takes every kind of approval from application to consequence through the app's own API. `kinds`
 * says for each how it is sent, how it is read and what has to follow. The main test sends it,
 * lets the first approver read it and looks for everything typed, then passes it step by step and
 * checks the outcome. `text` and `count` record in `typed` what they hand out, which is what the
 * reading is checked against. Helpers that sign somebody in leave them signed in, and this decides
 * who makes the next call.
 */
import { beforeEach, expect, test } from 'vitest'
import { $api } from '@/api'
import { CASE_STATUS_ENUM, CATEGORY_ENUM, TYPE_LIST_ENUM } from '@/api/case-enums'
import { ORDER_STATUS_ENUM } from '@/api/order-record'
import type { RemindRecord } from '@/api/remind'
import { answerOf, type ApiCallResult } from '@/api/request'
import { keep } from '../files.ts'
import type { Firm } from '../firm.ts'
import type { Approval, ApprovalKind } from '../records/approvals.ts'
import type { Person } from '../records/people.ts'
import type { Service } from '../service.ts'
import { signIn, startLocalEdition, unchangedCase } from '../testing.ts'
import { officeOf } from './approvals.ts'
import { ownOrders, statusOf } from './orders.ts'

let service: Service
/** What was typed into the form: every text and every number is its own, so that each can be found again. */
let typed: string[]
// Each test gets an edition of its own and an empty list, so the numbering starts again and
// nothing that another test sent or approved gets in the way.
beforeEach(async () => {
  service = startLocalEdition()
  typed = []
  await signIn()
})

/**
 * Numbering starts at 10 so that the texts have equally many digits: 手写1 would also be found
 * inside 手写10, and a missing text could go unnoticed. This holds for up to 90 entries in a test.
 */
function text() {
  typed.push(`手写${10 + typed.length}`)
  return typed.at(-1)!
}
/**
 * Shares its counter with `text`, so the numbers skip: after three entries of either sort it gives
 * 7313. The list holds the number as a string because it is later searched for in the JSON of the
 * answer.
 */
function count() {
  typed.push(String(7310 + typed.length))
  return Number(typed.at(-1))
}

const { approve, doc, financial, flow, notice, personnel, plan, project, remind } = $api
const { Accepted, Unwound, Ended, Archived, Registered } = CASE_STATUS_ENUM

/**
 * Puts the file straight into the firm's store, without an upload. `service` is set only once a
 * test begins, which is why the forms that need files are functions and not ready-made objects.
 */
const file = (name = '附件.pdf') => keep(service.firm, new Blob(['%PDF']), name)
/**
 * The number of copies is recorded as typed as well, so the approver's page has to show it for
 * every sealed contract.
 */
const sealed = () => [{ url: file().url, paper_copies: count() }]
/**
 * Takes the first client whose name contains the part; one must exist, or taking the id and name
 * apart throws.
 */
const party = (part: string) => {
  const { id, name } = service.firm.clients.find((client) => client.name.includes(part))!
  return { id, name }
}
const signInAs = (id: number) => signIn(service.firm.people.find((person) => person.id === id)!.mobile)
/**
 * The first member of the team counts as the lead. The firm must begin with such a case in the
 * given status, otherwise reading its id throws.
 */
const caseLedBy = (lead: number, status: number) =>
  service.firm.cases.find((each) => each.team[0].admin_id === lead && each.status === status)!.id

/** The newest of what a colleague was told. */
async function newsFor(person: number, category: RemindRecord['category']) {
  // Signing in has to come first, since the list asked for next is that of whoever is signed in.
  // Code and title are joined by a space, so a check can match both at once.
  await signInAs(person)
  const { rows } = await answerOf(remind.getListForApp({ category, time: '9999', page: 1, page_size: 40 }))
  return rows.map(({ type_code, title }) => `${type_code} ${title}`)
}

/** What a colleague reads about a case. */
async function caseSeenBy(person: number, id: number) {
  // The colleague stays signed in afterwards, and some checks rely on it for the calls that
  // follow.
  await signInAs(person)
  return answerOf(project.getDetail({ id }))
}

async function filesSeenBy(person: number, id: number, search: string) {
  await signInAs(person)
  const { rows } = await answerOf(project.getDocList({ id, search, page: 1, page_size: 50 }))
  // The folder's name goes in front, so a check covers where a file was put and not just that it
  // exists.
  return rows.map(({ filename, pname }) => `${pname}/${filename}`)
}

/**
 * `send` and `then` work independently: a kind without `send` uses an application the firm begins
 * with, and one without `then` must leave the watched records as they were. A member called `then`
 * makes the object a thenable, so it must not be awaited or returned from an async function, which
 * would call it as if it were a promise.
 */
interface Kind {
  /** The application as its form sends it; without one, the firm begins with it. */
  send?: () => Promise<ApiCallResult> | Promise<Promise<ApiCallResult>>
  /** What its approvers read; the app has no page for documents that are declared void. */
  read?: (query: { id: number }) => Promise<ApiCallResult>
  /** What others read once it is agreed to; without it, nothing follows. */
  then?: (approval: Approval) => Promise<void>
}

/**
 * A `receive_type` of 2 is what makes the page show the typed payee; with another value the
 * applicant's own account would appear and the three texts would be missing. Likewise, `son_type`
 * 1 goes with `info`.
 */
const expenses = () => ({
  son_type: 1,
  info: [{ project_id: 5001, fee_info: [{ use: text(), amount: count(), abstract: text() }] }],
  remark: text(),
  attachments: [file().id],
  receive_type: 2,
  receive_name: text(),
  bank_name: text(),
  bank_account: text(),
})
/**
 * There is no `age_salary`, because the form does not send it. Each of the four parts has to be
 * found in the answer by itself, beside the total.
 */
const pay = () => ({
  basic_salary: count(),
  achieve_salary: count(),
  post_salary: count(),
  other_salary: count(),
})
const payee = () => ({
  name: text(),
  bank_name: text(),
  bank_account: text(),
  phone: text(),
  refund_remark: text(),
})
const cooperation = () => ({
  name: text(),
  digest: text(),
  amount: count(),
  start_end_time: ['2031-01-01', '2032-01-01'],
  remark: text(),
})

/**
 * The type asks for every `ApprovalKind`, so a new kind does not pass the type check until it has
 * an entry here.
 */
const kinds: Record<ApprovalKind, Kind> = {
  project_approve_accept: {
    // The second member of the team, 1009, is there to look at the case afterwards. The attachment
    // has a name of its own, so it can be told from the sealed contract, which is called 附件.pdf.
    send: () =>
      project.add({
        commit: 'accept',
        category_id: CATEGORY_ENUM.SpecialServices,
        bid_type: 1,
        content: text(),
        address: text(),
        mandator_client_list: [party('青檐')],
        contact_list: [{ name: text(), mobile: '13900003001', is_main: 1 }],
        admin_list: [
          { admin_id: 1001, project_role_ids: [6, 4], mandate: 2 },
          { admin_id: 1009, project_role_ids: [1], mandate: 1 },
        ],
        charge_type: 1,
        pay_type: 1,
        amount: count(),
        is_norm: 0,
        contract: sealed(),
        attachments: [{ id: file('附件二.pdf').id, paper_copies: count() }],
        remark: text(),
      }),
    read: project.detailAccept,
    async then({ project_id }) {
      expect((await caseSeenBy(1009, project_id)).status).toBe(Accepted)
      // Contract and attachment both have to end up in the folder 委托手续.
      expect(await filesSeenBy(1009, project_id, '附件')).toEqual([
        '委托手续/附件.pdf',
        '委托手续/附件二.pdf',
      ])
    },
  },
  project_approve_change: {
    // The case's present form is spread first and the typed values after it, so the application
    // differs from the case only in what was typed.
    async send() {
      const form = await unchangedCase(5001)
      const attachments = [{ id: file().id, paper_copies: count() }]
      const change = { amount: count(), is_norm: 0 as const, new_contract: sealed(), attachments }
      return project.applyChange({ ...form, ...payee(), ...change, remark: text() })
    },
    read: project.detailChangeForApp,
    async then() {
      await signInAs(1009)
      const { amount } = await answerOf(project.getFinanceInfo({ id: 5001 }))
      // The new amount must be one of the typed numbers. By the order in which the form is put
      // together, the attachment's copies take 7310, the amount 7311 and the contract's copies
      // 7312.
      expect(typed).toContain(String(amount))
      // Attachment and new contract were both sent as 附件.pdf; the second to be filed has to get a
      // number instead of replacing the first.
      expect(await filesSeenBy(1009, 5001, '附件')).toEqual(['委托手续/附件.pdf', '委托手续/附件 (2).pdf'])
    },
  },
  project_approve_unwind_refund_revoke: {
    send: () =>
      project.unwindRefundRevoke({
        id: 5001,
        type: TYPE_LIST_ENUM.Unwind,
        unwind_reason_type: 1,
        amount: count(),
        paper_copies: count(),
        attachments: file().url,
        return_invoice_ids: [],
        ...payee(),
        remark: text(),
      }),
    read: project.detailUnwindRefundRevoke,
    // Unwinding a case reaches its calendar, too: the court date 6002 has to be gone from the
    // firm, and 1009 has to be told of it.
    async then() {
      expect((await caseSeenBy(1009, 5001)).status).toBe(Unwound)
      expect(await newsFor(1009, 'personal')).toContainEqual(expect.stringMatching(/^exit_court_schedule /))
      expect(service.firm.schedules.some(({ id }) => id === 6002)).toBe(false)
    },
  },
  project_approve_derate: {
    read: project.detailDerate,
    // Nothing is typed here, so the expected amount comes from the form kept on the approval
    // itself. The cast names just the one field that is needed.
    async then({ project_id, form }) {
      const { amount } = await answerOf(project.getFinanceInfo({ id: project_id }))
      const { new_basic_amount } = form as { new_basic_amount: { amount: number } }
      expect(Number(amount)).toBe(new_basic_amount.amount)
    },
  },
  project_approve_renewal: {
    // Team and contractor are fetched and sent back unchanged, so that the renewal alters only the
    // period and the terms of payment.
    async send() {
      const { admin_list, contractor } = await answerOf(project.getApplyRenewalInfo({ id: 5006 }))
      return project.applyRenewal({
        id: 5006,
        start_end_time: ['2031-01-01', '2032-01-01'],
        admin_list,
        contractor,
        charge_type: 1,
        pay_type: 1,
        amount: count(),
        is_norm: 1,
        paper_copies: count(),
        remark: text(),
      })
    },
    read: project.getDetailRenewal,
    async then() {
      expect((await caseSeenBy(1005, 5006)).start_end_time).toEqual(['2031-01-01', '2032-01-01'])
      expect(await filesSeenBy(1005, 5006, '委托代理合同')).toContain('委托手续/委托代理合同.pdf')
    },
  },
  project_approve_end_step: {
    send: () =>
      project.endStepForApp({ id: 5001, attachments: file().url, category_id: 1141, remark: text() }),
    read: project.detailEndStep,
    async then() {
      await signInAs(1009)
      const { rows } = await answerOf(project.getAgencyStepList({ id: 5001, page: 1, page_size: 9 }))
      expect(rows[0]).toMatchObject({ status_text: '已终结', start_time: expect.stringMatching(/\d/) })
    },
  },
  project_approve_postpone: {
    read: project.detailPostpone,
    // Looks into the firm's records directly, so it does not matter who is signed in.
    then: async ({ project_id }) =>
      expect(service.firm.cases.find(({ id }) => id === project_id)!.status).toBe(Registered),
  },
  project_approve_end: {
    send: () =>
      project.end({
        id: 5006,
        finish_digest: text(),
        end_exp: text(),
        plan_reduce_amount: count(),
        attachments: [{ category_id: 1141, date: '2026-12-01', url: file().url }],
        remark: text(),
      }),
    read: project.detailEndForApp,
    then: async () => expect((await caseSeenBy(1005, 5006)).status).toBe(Ended),
  },
  project_approve_archive: {
    send: () => project.applyArchive({ id: caseLedBy(1001, Ended), attachments: file().id, remark: text() }),
    read: project.getApproveArchiveInfo,
    then: async ({ project_id }) => expect((await caseSeenBy(1005, project_id)).status).toBe(Archived),
  },
  project_approve_bid: {
    // Without `then`, the test expects the approval to change none of the watched records, bids
    // among them. What sending itself adds does not count, as the comparison starts afterwards.
    send: () =>
      project.addBid({
        client_id: party('青檐').id,
        agent_name: text(),
        agent_contacter: text(),
        agent_tel: text(),
        name: text(),
        purchase_type: 1,
        bid_type: 1,
        contract_type: 1,
        subject_amount: count(),
        amount: count(),
        digest: text(),
        contract_info: sealed(),
      }),
    read: project.detailBid,
  },
  project_approve_bid_end: {
    send: () => project.bidEnd({ id: 9502, revoke_reason: text(), remark: text() }),
    read: project.detailBidEnd,
  },
  project_approve_consociation: {
    send: () => project.editConsociation({ id: 9805, ...cooperation(), contract_info: sealed() }),
    read: project.detailConsociation,
  },
  project_approve_consociation_change: {
    send: () => project.changeConsociation({ id: 9807, ...cooperation(), new_contract: sealed() }),
    read: project.detailChangeConsociationApp,
    async then() {
      await signInAs(1001)
      const { amount } = await answerOf(project.getApplyConsociationChangeInfo({ id: 9807 }))
      // Here the amount must come back as a string already: `toContain` compares strictly, and a
      // number would not equal the typed text.
      expect(typed).toContain(amount)
    },
  },
  project_approve_consociation_renewal: {
    send: () =>
      project.consociationRenewal({
        id: 9808,
        end_time: '2033-03-03',
        remark: text(),
        new_contract: sealed(),
      }),
    read: project.detailConsociationRenewal,
    async then() {
      await signInAs(1001)
      const { list } = await answerOf(project.getConsociationChangeInfo({ id: 9808 }))
      expect(JSON.stringify(list)).toContain('2033-03-03')
    },
  },
  project_approve_consociation_end: {
    send: () => project.consociationEnd({ id: 9809, revoke_reason: text(), remark: text() }),
    read: project.detailConsociationEnd,
    async then() {
      await signInAs(1001)
      // A second request to end the same cooperation has to be refused, which shows that the first
      // one took effect.
      const again = project.consociationEnd({ id: 9809, revoke_reason: '再次终止' })
      await expect(answerOf(again)).rejects.toThrow('该合作已终止')
    },
  },
  archive_borrow_request: {
    send: () =>
      project.archiveBorrowForApp({ id: caseLedBy(1001, Archived), type: 2, remark: text(), day: count() }),
    read: project.detailArchiveBorrow,
    // The agreed loan becomes a task for somebody. Whoever got the newest one signs in, and the
    // loan's page must let that person make an entry.
    async then() {
      const { id } = service.firm.contractBorrowings.at(-1)!
      await signInAs(service.firm.todos.at(-1)!.person_id)
      expect(await answerOf(project.getDetailBorrowContract({ id }))).toMatchObject({
        admin_name: '沈亦舟',
        input: true,
      })
    },
  },
  doc_approve_stamp: {
    // The recipient is typed by hand, so the approver has to find the name even if it is no client
    // of the firm.
    async send() {
      const { rows } = await answerOf(doc.getMyList({ search: '律所介绍', page: 1 }))
      const doc_info = [{ id: rows[0].id, accept_names: [text()], paper_copies: count() }]
      return doc.stamp({ doc_info, seal_id: 1, remark: text() })
    },
    read: doc.detailStampForApp,
  },
  doc_approve_change: {
    // The ids in `doc_info` are those of files, so the library entry is found by its file. Its
    // seal is set by hand to the state the change needs, and a copy is made before the change is
    // sent, so that `then` can see what becomes of copies.
    async send() {
      const { doc_info } = await answerOf(doc.detailChange({ id: 8961 }))
      const [entry] = service.firm.libraries.get(5002)!.filter((each) => each.file?.id === doc_info[0].id)
      entry.seal = { approve_id: 0, stamp_type: 1, stamp_status: 2, archive_status: 2 }
      await answerOf(
        $api.docs.docShareMoveCopy({ ids: [entry.id], pid: -5002, is_copy: 1, name: '原合同备份' }),
      )
      const changed = doc_info.map(({ id }) => ({ id, url: file(`${text()}.pdf`).url }))
      return doc.change({ doc_info: changed, remark: text() })
    },
    read: doc.detailChangeForApp,
    // The new files, found by their typed names, must be in the case without any status. The copy
    // made beforehand has to be there still under its own name.
    async then() {
      expect(await filesSeenBy(1007, 5002, '手写')).toHaveLength(2)
      expect(await filesSeenBy(1007, 5002, '原合同备份')).toHaveLength(1)
      const { rows } = await answerOf(project.getDocList({ id: 5002, search: '手写', page: 1 }))
      expect(rows.map(({ status_text }) => status_text)).toEqual(['', ''])
    },
  },
  doc_approve_revoke: {
    // Reason and remark are plain strings and not taken from `text`: this kind has no `read`, so
    // anything recorded as typed would count as not shown and fail the test.
    async send() {
      const { doc_info } = await answerOf(doc.detailChange({ id: 8961 }))
      const [entry] = service.firm.libraries.get(5002)!.filter((each) => each.file?.id === doc_info[0].id)
      entry.seal = { approve_id: 0, stamp_type: 2, stamp_status: 0, archive_status: 0 }
      return doc.revoke({ doc_info: doc_info.map(({ id }) => ({ id })), revoke_reason: '签错', remark: '' })
    },
    async then() {
      await signInAs(1007)
      const { rows } = await answerOf(project.getDocList({ id: 5002, search: '民事委托代理合同', page: 1 }))
      expect(rows[0].status_text).toBe('')
    },
  },
  approve_notice: {
    send: () =>
      notice.add({ notice_category_id: 1, title: text(), content: text(), doc_ids: [], scope: [102] }),
    read: notice.detailForApp,
    then: async ({ title }) => expect(await newsFor(1009, 'place')).toContain(`public_notice ${title}`),
  },
  plan_approve: {
    send: () =>
      plan.editDepartmentPlan({
        name: text(),
        type: 2,
        start_end_time: ['2031-01-01', '2031-02-01'],
        secrecy: 1,
        admin_ids: [1009],
        budget_list: [{ budget_category_subject_id: 1, amount: count() }],
        requirement_list: [
          { organization_id: 2, type: 1, num: String(count()), arrival_time: '2031-01-01', desc: text() },
        ],
      }),
    read: plan.detailDepartmentPlanForApp,
  },
  normal_approve_reimburse: {
    send: () => approve.reimburse({ ...expenses(), undertake_department_id: 102 }),
    read: approve.detailReimburseForApp,
    // The payment is booked as money going out, hence the minus sign. The only fee line is the
    // second thing typed, so its amount is 7311 and the newest booking must be -7311.
    async then() {
      await signIn()
      const { rows } = await answerOf(financial.water({ depart_id: 102, page: 1, page_size: 5 }))
      expect(typed).toContain(String(-rows[0].money))
    },
  },
  normal_approve_payout: { send: () => approve.payout(expenses()), read: approve.detailPayoutForApp },
  normal_approve_borrow: {
    send: () =>
      approve.borrow({ fee_info: { use: text() }, amount: count(), remark: text(), attachments: [] }),
    read: approve.detailBorrowForApp,
  },
  normal_approve_linkuan: {
    // Unlike the form above it, this one sends an `abstract`, so between them the two kinds cover
    // `borrow` with and without it.
    send: () =>
      approve.linkuan({
        fee_info: { use: text(), abstract: text() },
        amount: count(),
        remark: text(),
        attachments: [],
      }),
    read: approve.detailLinkuanForApp,
  },
  normal_approve_claim: {
    send: () => approve.claim({ fee_info: [{ consumable_id: 101, num: count() }], remark: text() }),
    read: approve.detailClaimForApp,
  },
  normal_approve_purchase: {
    send: () =>
      approve.purchase({
        fee_info: [{ consumable_id: 201, num: count(), unit: 1, amount: count() }],
        attachments: [],
        remark: text(),
      }),
    read: approve.detailPurchaseForApp,
    // Once agreed to, the goods have to stand last among the purchase plans, with names in place
    // of the ids 201 and 1 that were sent.
    async then() {
      await signInAs(1009)
      const plans = await answerOf($api.common.getPurchasePlanList({ scene: 2 }))
      expect(plans.at(-1)).toMatchObject({ consumable_name: '会议显示屏', unit_text: '个' })
    },
  },
  normal_approve_maintain: {
    send: () => approve.maintain({ son_type: 2, property_info_id: 203, remark: text() }),
    read: approve.detailMaintainForApp,
    // An asset given up for scrap must no longer be offered. The second half checks the borders
    // between offices: 2032 sees only 207 and 208, and asking for 201 is refused as if the record
    // did not exist.
    async then() {
      await signInAs(1009)
      const { property_info_list } = await answerOf(approve.applyMaintain())
      expect(property_info_list.map(({ id }) => id)).not.toContain(203)
      await signInAs(2032)
      const others = await answerOf(approve.applyMaintain())
      expect(others.property_info_list.map(({ id }) => id)).toEqual([207, 208])
      const foreign = approve.maintain({ son_type: 2, property_info_id: 201, remark: '' })
      await expect(answerOf(foreign)).rejects.toThrow('该记录不存在')
    },
  },
  finance_approve_wage: { read: financial.confirmApproveDetail },
  personnel_approve_entry: {
    // The entry application that the firm begins with is refused first and then sent again under
    // its own id. The main test goes on with the last approval in the list, which therefore has to
    // be the one sent again.
    async send() {
      const { id } = service.firm.approvals.find((each) => each.approve_type === 'personnel_approve_entry')!
      await answerOf(flow.refuse({ id, comment: '薪酬待定' }))
      return personnel.entrPost({ id, probation: count(), role_ids: [2], ...pay(), remark: text() })
    },
    read: personnel.entryExamineApp,
  },
  personnel_approve_worker: {
    send: () => approve.worker({ transfer_review: text(), remark: text(), start_time: '2031-01-01' }),
    read: approve.detailWorkerForApp,
  },
  personnel_approve_leave: {
    // The duties are fetched as the leave form would do it, and every one is given to 1007, whose
    // view the checks below take.
    async send() {
      const duties = await answerOf(personnel.getDepartDuty({ admin_id: 1001 }))
      return approve.leaveOffice({
        son_type: 1,
        start_time: '2031-01-01',
        fee_info: duties.map((duty) => ({ ...duty, uid: 1007 })),
        paper_copies: count(),
        remark: text(),
      })
    },
    read: approve.detailLeaveOfficeForApp,
    // Leaving hands over the case, the court date and the open payments. The calls after
    // `caseSeenBy` are made as 1007, so the right to edit and the nine payments are those of the
    // successor. The last check looks at 1001 from the other side: no order below `YiWanJie` may
    // remain there.
    async then() {
      const told = 'personnel_leave 沈亦舟将于2031-01-01离岗，其工作由您接手'
      expect(await newsFor(1007, 'business')).toContain(told)
      expect((await caseSeenBy(1007, 5001)).sponsor).toBe('贺云庭')
      expect((await answerOf($api.schedule.detailCourtForApp({ id: 6002 }))).edit).toBe(true)
      const { rows } = await answerOf($api.order.getLawyerPaymentList({ page: 1, page_size: 99 }))
      expect(rows.filter(({ button_option }) => button_option.relation)).toHaveLength(9)
      const left = ownOrders(service.firm, { id: 1001 }).map((order) => statusOf(service.firm, order))
      expect(left.filter((status) => status < ORDER_STATUS_ENUM.YiWanJie)).toEqual([])
    },
  },
  personnel_approve_transfer: {
    // There is no `then`: agreeing to the transfer must leave the person's record as it was, since
    // `people` is among the watched collections.
    send: () =>
      personnel.applyExchange({
        id: 1009,
        department_id: 103,
        duty_id: 2,
        ...pay(),
        true_time: '2031-01-01',
        remark: text(),
      }),
    read: personnel.exchangeApproveApp,
  },
  personnel_approve_transfer_salary: { read: personnel.exchangeMoneyApproveApp },
  personnel_approve_recruitment: {
    send: () =>
      approve.recruitment({
        recruit_organization_id: 3,
        recruit_requirement: text(),
        recruit_num: count(),
        start_time: '2031-01-01',
        remark: text(),
      }),
    read: approve.detailRecruitmentForApp,
  },
}

/**
 * The collections that must stay the same when a kind has no `then`. They are compared as JSON, so
 * a changed order of rows counts as a difference, too.
 */
const changing = ['cases', 'lawsuitStages', 'bids', 'cooperations', 'assets', 'people', 'wallets'] as const
const records = (firm: Firm) => JSON.stringify(changing.map((name) => firm[name]))

test.each(Object.entries(kinds) as [ApprovalKind, Kind][])(
  '%s: its approvers read all that was typed, and what they agree to is so for others',
  async (approve_type, { send, read, then }) => {
    const { approvals } = service.firm
    if (send) await answerOf((await send()) as ApiCallResult)
    // A new application is expected at the end of the list. Without `send`, the first of its kind
    // that still waits, with status 1, is taken. The check of the kind right after guards against
    // having picked up something else.
    const approval = send
      ? approvals.at(-1)!
      : approvals.find((each) => each.approve_type === approve_type && each.status === 1)!
    expect(approval.approve_type).toBe(approve_type)
    const { id } = approval

    await signInAs(approval.received[0])
    // Some sums come with separators.
    const answer =
      read && JSON.stringify(await answerOf<unknown>(read({ id }))).replace(/(\d),(\d{3})/g, '$1$2')
    // Lists what the answer lacks, so a failure names the missing values. Separators were taken
    // out before, so that '7,311.00' becomes '7311.00' and contains 7311. Without `read` there is
    // no answer, and anything typed would be listed.
    expect(typed.filter((each) => !answer?.includes(each))).toEqual([])

    // Taken after sending and before the first consent, so that only what the consent itself
    // changes is compared.
    const before = records(service.firm)
    // One consent may not be enough: as long as the status is 1, the next approver is read from
    // `received` afresh. Each must have been told before signing in to agree, by a task or a
    // notification that carries the approval's id.
    while (approval.status === 1) {
      const [person] = approval.received
      const told = [...service.firm.todos, ...service.firm.notifications].some(
        ({ person_id, relate_id }) => person_id === person && relate_id === id,
      )
      // Of what waits from the start, only the newest is among the messages.
      if (send || approval.step) expect(told).toBe(true)
      await signInAs(person)
      await answerOf(flow.pass({ id, approve_type }))
    }
    // A kind either proves its consequence or proves that there is none, so a new effect without a
    // `then` makes the test fail if it touches the watched records.
    if (then) await then(approval)
    else expect(records(service.firm)).toBe(before)
  },
)

// Covers the case that nobody in the office is left to hand out the file. The application is sent
// while its members still have their accounts; each then signs in and cancels their own. After
// that 1005 agrees, and the task for the new loan has to fall to 1005 as well.
test('a loan on paper is handed out by the head of the firm where nobody keeps the archive any more', async () => {
  await kinds.archive_borrow_request.send!()
  const { id, approve_type } = service.firm.approvals.at(-1)!
  // Only `lawfirm_id` is given here, so the cast stands in for a whole person; the lookup must not
  // come to need more than that.
  for (const { mobile } of officeOf(service.firm, { lawfirm_id: 1 } as Person)) {
    await signIn(mobile)
    await answerOf($api.admin.cancelAccount(mobile))
  }
  await signInAs(1005)
  await answerOf(flow.pass({ id, approve_type }))
  // The loan exists only after the consent, so its id is read here and compared with the one in
  // the newest task.
  const { id: relate_id } = service.firm.contractBorrowings.at(-1)!
  expect(service.firm.todos.at(-1)).toMatchObject({ person_id: 1005, relate_id })
})
