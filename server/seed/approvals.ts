/*
 * Stocks the firm with approvals that wait, have passed or were sent back. The builders turn table
 * rows or firm records into calls of start, which plans the steps and fills in defaults; over then
 * rewrites a fresh approval into a decided one. The seed joins the lists and numbers those that
 * bring no id of their own. People, cases, cooperations and bids are looked up in the firm, so
 * they must be seeded first.
 */
import dayjs from 'dayjs'
import { APPROVE_STATUS_ENUM, CASE_STATUS_ENUM } from '../../src/api/case-enums.ts'
import { ago } from '../day-time.ts'
import type { Firm, Seed } from '../firm.ts'
import {
  type Approval,
  type ApprovalKind,
  type ApprovalStep,
  approvalKinds,
  decisions,
} from '../records/approvals.ts'
import type { Case } from '../records/cases.ts'
import { sealApplication } from './libraries.ts'

const { DaiShenPi, YiTongGuo, YiTuiHui } = APPROVE_STATUS_ENUM

const {
  Accepted,
  Accepting,
  Archived,
  Archiving,
  Ended,
  Ending,
  Filed,
  Postponing,
  Registered,
  Renewing,
  Unaccepted,
} = CASE_STATUS_ENUM

const time = (hoursAgo: number) => ago(hoursAgo, 'hour').format('YYYY-MM-DD HH:mm')

/**
 * All numbers after the age are ids of the people asked first, which stepsOf turns into steps.
 */
type Row = [approve_type: ApprovalKind, title: string, admin: number, hoursAgo: number, ...received: number[]]

const rows: Row[] = [
  ['doc_approve_stamp', '青檐建材买卖合同纠纷代理合同用印', 1009, 2, 1001],
  ['normal_approve_reimburse', '宁波开庭差旅费', 1010, 20, 1001],
  ['doc_approve_stamp', '序里文化著作权授权书用印', 1020, 3, 1002],
  ['normal_approve_payout', '微榈软件鉴定费', 1019, 30, 1002],
  ['doc_approve_stamp', '苕原新能源尽职调查清单用印', 1013, 8, 1003],
  ['personnel_approve_worker', '白露晞转正', 1015, 50, 1012, 1026],
  ['normal_approve_purchase', '会议室显示屏', 1027, 26, 1005],
  ['doc_approve_stamp', '枫栎机械股东出资纠纷质证意见用印', 2032, 4, 2003],
  ['normal_approve_reimburse', '苏州调取工商档案交通费', 2032, 28, 2003],
  ['normal_approve_reimburse', '知识产权年会差旅费', 1020, 46, 1002],
  ['normal_approve_purchase', '并购资料室书柜', 1013, 33, 1003],
  ['normal_approve_payout', '澜栎工程造价鉴定费', 1010, 9, 1001],
  ['normal_approve_borrow', '赴温州调查取证备用金', 1009, 12, 1001],
  ['normal_approve_linkuan', '青檐建材诉讼费代缴', 1011, 31, 1001],
  ['normal_approve_claim', '归档用品', 1011, 7, 1001],
  ['normal_approve_maintain', '三楼复印机卡纸', 1010, 55, 1001],
  ['finance_approve_wage', '公司与并购部上月工资', 1003, 6, 1001],
  ['personnel_approve_entry', '沈书遥入职', 1026, 16, 1001],
  ['personnel_approve_leave', '丁晓岚离职', 1011, 60, 1001],
  ['personnel_approve_transfer', '罗景行调岗', 1010, 72, 1001],
  ['personnel_approve_transfer_salary', '宋知夏调薪', 1009, 40, 1001],
  ['personnel_approve_recruitment', '招聘两名律师助理', 1007, 38, 1001],
  ['doc_approve_change', '霁川置业委托合同变更', 1007, 14, 1001],
  ['approve_notice', '关于年终结算安排的通知', 1024, 22, 1001],
  ['plan_approve', '建设工程争议解决系列讲座', 1007, 64, 1001],
  ['project_approve_consociation', '栈桥云企业合规共建', 1014, 18, 1001],
  ['project_approve_consociation_change', '栈桥云年度培训合作', 1014, 25, 1001],
  ['project_approve_consociation_renewal', '栈桥云合同模板合作', 1014, 43, 1001],
  ['project_approve_consociation_end', '栈桥云线下讲座合作', 1014, 48, 1001],
]

type Outcome = typeof YiTongGuo | typeof YiTuiHui

/** Over for days. */
const past: [status: Outcome, approve_type: ApprovalKind, title: string, admin: number, days: number][] = [
  [YiTongGuo, 'normal_approve_payout', '湖州公证处保全费', 1010, 6],
  [YiTongGuo, 'normal_approve_reimburse', '湖州调查取证差旅费', 1009, 18],
  [YiTuiHui, 'normal_approve_purchase', '部门咖啡机', 1011, 12],
  [YiTongGuo, 'doc_approve_stamp', '澜栎建设工程施工合同用印', 1010, 8],
  [YiTongGuo, 'normal_approve_claim', '庭审录音笔', 1009, 25],
  [YiTuiHui, 'normal_approve_reimburse', '未附发票的餐费', 1010, 31],
  [YiTongGuo, 'personnel_approve_worker', '宋知夏转正', 1009, 400],
  [YiTongGuo, 'normal_approve_purchase', '民法典释义丛书', 1001, 9],
  [YiTuiHui, 'normal_approve_reimburse', '客户接待费', 1001, 15],
  [YiTongGuo, 'doc_approve_stamp', '青檐建材律师函用印', 1001, 21],
  [YiTongGuo, 'normal_approve_payout', '青檐建材诉前保全费', 1009, 10],
  [YiTongGuo, 'normal_approve_payout', '赴宁波调查取证备用金', 1001, 7],
  [YiTongGuo, 'normal_approve_payout', '专家论证会场地费', 1001, 16],
  [YiTuiHui, 'normal_approve_payout', '澜栎工程质量鉴定费', 1001, 19],
  [YiTuiHui, 'normal_approve_borrow', '赴上海参加仲裁开庭备用金', 1001, 23],
  [YiTuiHui, 'normal_approve_linkuan', '送达公告费代缴', 1001, 27],
  [YiTuiHui, 'normal_approve_claim', '新案归档用品', 1001, 29],
  [YiTuiHui, 'normal_approve_purchase', '前台饮水机', 1001, 34],
  [YiTuiHui, 'normal_approve_maintain', '三楼投影仪偏色', 1001, 36],
  [YiTongGuo, 'normal_approve_borrow', '赴苏州开庭备用金', 1001, 26],
]

/** By title. */
const copies: Record<string, number[]> = {
  苕原新能源尽职调查清单用印: [1001],
  会议室显示屏: [1024, 1001],
  微榈软件鉴定费: [1001],
  关于年终结算安排的通知: [1002, 1003],
}

/**
 * Recovers the status from before the application, because the case already carries the pending
 * one. Three statuses have a fixed predecessor; for the rest registration decides, so an Ending
 * case with a register_time was Filed and one without it was Accepted.
 */
function statusBefore({ status, register_time }: Case): Case['status'] {
  if (status === Archiving) return Ended
  if (status === Accepting) return Unaccepted
  if (status === Postponing) return Registered
  return register_time ? Filed : Accepted
}

const headOf = ({ people }: Firm, lawfirm_id: number) =>
  people.find((person) => person.lawfirm_id === lawfirm_id && person.duty_level === 1)!

/** After whoever is asked first, the head of the firm has the last word. */
function stepsOf(firm: Firm, lawfirm_id: number, first: number[]): ApprovalStep[] {
  const head = headOf(firm, lawfirm_id)
  const last: ApprovalStep = { name: '主任审批', type: 0, people: [head.id], decisions: [] }
  // Keeps the head from being asked twice. Anyone else in the list is dropped too, and the head's
  // step is the only one.
  if (first.includes(head.id)) return [last]
  // Several people make the first step type 2, a single one type 0. If neither is the head, [1012,
  // 1026] gives one type 2 step for both, followed by the head's.
  return [{ name: '部门审批', type: first.length > 1 ? 2 : 0, people: first, decisions: [] }, last]
}

type Start = Pick<Approval, 'approve_type' | 'title' | 'admin_id' | 'create_time' | 'received'> &
  Partial<Approval>

/**
 * The caller's values are spread last and win over the defaults, as project_id and project_status
 * do for a case. The steps are planned from received, for the head of the applicant's own firm.
 */
function start(firm: Firm, given: Start): Omit<Approval, 'id'> {
  const { lawfirm_id } = firm.people.find(({ id }) => id === given.admin_id)!
  return {
    type_text: approvalKinds[given.approve_type].name,
    status: DaiShenPi,
    steps: stepsOf(firm, lawfirm_id, given.received),
    step: 0,
    copied: copies[given.title] ?? [],
    read: [],
    project_id: 0,
    project_status: 0,
    ...given,
  }
}

/** Either a colleague asks the lead lawyer, or the lead asks the head of the firm. */
function forCase(firm: Firm, each: Case): Omit<Approval, 'id'>[] {
  // The table is keyed by case status and doubles as a filter: a status without an entry adds no
  // approval.
  const decision = decisions[each.status]
  if (!decision) return []
  // Only the first two of the team matter. A case with an even id needs both, since the second one
  // applies there.
  const [lead, colleague] = each.team.map(({ admin_id }) => firm.people.find(({ id }) => id === admin_id)!)
  const head = headOf(firm, lead.lawfirm_id)
  // Case 5001 is odd, so its lead applies to the head, which leaves a single step, and 5001 % 40 +
  // 2 puts that 3 hours ago. For an even id the lead is asked first and the head after that,
  // unless they are the same person.
  const [applicant, approver] = each.id % 2 ? [lead, head] : [colleague, lead]
  return [
    start(firm, {
      ...decision,
      title: each.name,
      admin_id: applicant.id,
      create_time: time((each.id % 40) + 2),
      received: [approver.id],
      project_id: each.id,
      project_status: statusBefore(each),
    }),
  ]
}

/** What a leader has confirmed of the own department. */
const lastMonth = ({ people }: Firm, leader: number) => ({
  department_id: people.find(({ id }) => id === leader)!.department_id,
  source_date: dayjs().subtract(1, 'month').format('YYYY-MM'),
})

/**
 * A cooperation is linked when its name equals the title exactly; any difference leaves project_id
 * at 0 without an error. Only the wage row gets sent, as spreading false adds nothing.
 */
const waiting = (firm: Firm) =>
  rows.map(([approve_type, title, admin_id, age, ...received]) =>
    start(firm, {
      approve_type,
      title,
      admin_id,
      create_time: time(age),
      received,
      project_id: firm.cooperations.find(({ name }) => name === title)?.id ?? 0,
      ...(approve_type === 'finance_approve_wage' && { sent: lastMonth(firm, admin_id) }),
    }),
  )

/** Somebody wants to read the file of a case that is over. */
function borrowing(firm: Firm) {
  // There must be an archived case, or the destructuring throws.
  const { id, name } = firm.cases.find(({ status }) => status === Archived)!
  return start(firm, {
    approve_type: 'archive_borrow_request',
    title: name,
    admin_id: 1009,
    create_time: time(5),
    received: [1001],
    sent: { id, type: 1, day: 7, remark: '同一当事人的新案件需要核对原审证据' },
  })
}

/** Its files lie in the applicant's own library. */
const sealing = (firm: Firm) =>
  start(firm, {
    approve_type: 'doc_approve_stamp',
    title: sealApplication,
    admin_id: 1001,
    create_time: time(28),
    received: [headOf(firm, 1).id],
  })

const opinions: Record<number, string> = {
  [YiTongGuo]: '<p>同意</p>',
  [YiTuiHui]: '<p>材料不齐，请补充后重新提交</p>',
}

/** How an approval stands that is over: it passed every step, or was sent back in the first one. */
function over(approval: Omit<Approval, 'id'>, status: Outcome, hoursAgo: number): Omit<Approval, 'id'> {
  // Decisions follow the application at intervals of three hours: one made 144 hours ago is
  // decided 141 hours ago in the first step and 138 in the second. With two steps the age must be
  // at least 6 hours, or the last decision would lie in the future. Without a pass, later steps
  // keep an empty list, as the approval never reached them.
  const steps = approval.steps.map((step, index) => ({
    ...step,
    decisions:
      index && status !== YiTongGuo
        ? []
        : step.people.map((admin_id) => ({
            admin_id,
            operate_type: status,
            time: time(hoursAgo - 3 * (index + 1)),
            comment: index ? '' : opinions[status],
            doc_ids: [],
          })),
  }))
  // The step rests on the last index after a pass and on 0 otherwise. Nobody has to act any more,
  // so received is emptied.
  return { ...approval, status, steps, step: status === YiTongGuo ? steps.length - 1 : 0, received: [] }
}

const decided = (firm: Firm) =>
  past.map(([status, approve_type, title, admin_id, days]) => {
    // Requests by 1001 go to 1005, since the applicant would otherwise be asked to decide them.
    const approval = start(firm, {
      approve_type,
      title,
      admin_id,
      create_time: time(days * 24),
      received: [admin_id === 1001 ? 1005 : 1001],
    })
    return over(approval, status, days * 24)
  })

/** One waits; the end of the other was applied for, and sent back. */
const forBids = (firm: Firm): Approval[] =>
  firm.bids.map(({ id, admin_id, name }, index) => {
    // The position in firm.bids decides this, so reordering the bids changes which one is ending.
    const isEnding = index === 1
    const approval = start(firm, {
      approve_type: isEnding ? 'project_approve_bid_end' : 'project_approve_bid',
      title: name,
      admin_id,
      create_time: time(70),
      received: [headOf(firm, 1).id],
      project_id: id,
    })
    // The ids are set here, so the list counted from 8001 must stay below 900 entries to keep
    // clear of them.
    return { ...(isEnding ? over(approval, -1, 70) : approval), id: 8900 + index }
  })

type Returned = [approve_type: ApprovalKind, title: string, days: number, project_id?: number]

/** Sent back to the lawyer who has most cases: one of each kind that can be applied for again. */
function returnedTo(firm: Firm, admin_id: number): Approval[] {
  // Takes the kind from the table that forCase uses, so the status passed in must have an entry
  // there. It need not be the case's current status.
  const about = (status: number, project_id: number, days: number): Returned => {
    const { name } = firm.cases.find(({ id }) => id === project_id)!
    return [decisions[status]!.approve_type, name, days, project_id]
  }
  // The suffix completes the approve_type and is empty for the first application. The first
  // cooperation whose name contains the fragment is used, so a vague fragment picks by order.
  const cooperation = (kind: '' | '_change' | '_renewal' | '_end', part: string, days: number): Returned => {
    const { id, name } = firm.cooperations.find((each) => each.name.includes(part))!
    return [`project_approve_consociation${kind}`, name, days, id]
  }
  const applications: Returned[] = [
    about(Ending, 5002, 4),
    about(Renewing, 5006, 11),
    about(Archiving, 5041, 20),
    cooperation('', '青檐', 13),
    cooperation('', '澜栎', 14),
    cooperation('_change', '禾畔', 17),
    cooperation('_renewal', '霁川', 22),
    cooperation('_end', '序里', 24),
    ['approve_notice', '关于诉讼部值班安排的通知', 26],
    ['doc_approve_stamp', '青檐建材对账单用印', 28],
    ['doc_approve_change', '澜栎建设委托合同变更', 30],
    ['plan_approve', '民商事诉讼部模拟法庭', 33],
    ['personnel_approve_worker', '沈亦舟转正', 4000],
    ['personnel_approve_leave', '沈亦舟离职', 380],
    ['personnel_approve_recruitment', '招聘一名建设工程律师', 35],
  ]
  // Rows without a project, and those whose id belongs to no case, get project_status 0.
  return applications.map(([approve_type, title, days, project_id = 0], index) => {
    const approval = start(firm, {
      approve_type,
      title,
      admin_id,
      create_time: time(days * 24),
      received: [headOf(firm, 1).id],
      project_id,
      project_status: firm.cases.find(({ id }) => id === project_id)?.status ?? 0,
    })
    return { ...over(approval, -1, days * 24), id: 8951 + index }
  })
}

/** A discussion below the first approval. */
const talk: [admin: number, text: string, minutesAgo: number, answers?: number][] = [
  [1011, '合同第三条的付款期限和客户邮件里说的不一致，请核对。', 95],
  [1009, '已核对，以合同为准，客户今早确认过。', 80, 1],
  [1011, '好的，谢谢！', 74, 2],
  [1001, '请把客户的确认邮件也存进案件文档。', 60, 1],
  [1009, '原件三份已放在前台。', 30],
]

const seed: Seed = {
  // The waiting rows lead the counted list, so the first of them gets 8001, the approval that
  // flowComments refers to. The lists with ids of their own stay outside the count and can't shift
  // it.
  approvals: (firm) => [
    ...returnedTo(firm, 1001),
    ...[
      ...waiting(firm),
      borrowing(firm),
      ...firm.cases.flatMap((each) => forCase(firm, each)),
      ...decided(firm),
      sealing(firm),
    ].map((approval, index) => ({ ...approval, id: 8001 + index })),
    ...forBids(firm),
  ],
  // Ids count from 1 in table order, and the last value of a row is the id it answers: the second
  // row answers 1, the third answers 2. Rows without it get pid 0.
  flowComments: () =>
    talk.map(([admin_id, text, minutes, pid = 0], index) => ({
      id: 1 + index,
      approval_id: 8001,
      step: 0,
      pid,
      admin_id,
      content: `<p>${text}</p>`,
      doc_ids: [],
      createtime: ago(minutes, 'minute').unix(),
    })),
}
export default seed
