/*
 * Builds the bodies that approvers read for joining, probation, leaving, transfer, pay and
 * recruitment. Most kinds are a pair handed to `fromSent`: one function makes up what the
 * applicant would have sent, the other turns whatever was sent into the page's fields. The sample
 * runs only while the approval has no `sent`, and its result stays there. Pay that was sent passes
 * through `pay`, which adds up the total, and `laterPay`, which repeats the result under prefixed
 * keys. Only the change of salary reads nothing that was sent.
 */
import type {
  EntryBody,
  LeaveBody,
  RecruitmentBody,
  SalaryChangeBody,
  TransferBody,
  WorkerBody,
} from '../../../src/api/approval-personnel-record.ts'
import type { ApprovalWith } from '../../../src/api/approval-record.ts'
import { sum } from '../../../src/utils/money.ts'
import { records, rowOf } from '../../area.ts'
import { filesById } from '../../files.ts'
import type { Firm } from '../../firm.ts'
import type { SentFor } from '../../records/approvals.ts'
import type { Person } from '../../records/people.ts'
import { optionName } from '../cases.ts'
import { attach, day, fromSent, staff, text, type Filler } from './form.ts'

/**
 * The total is written out, not computed: 8000 + 3000 + 1500 + 200 + 600 = 13300. Change a part
 * and the total has to follow. It serves as present pay for a transfer or a raise, and `entry`
 * spreads it into its sample.
 */
export const salary = {
  basic_salary: 8000,
  achieve_salary: 3000,
  post_salary: 1500,
  age_salary: 200,
  perk_salary: 600,
  total_salary: 13300,
}

/**
 * Here, too, the total is kept by hand: 9000 + 3600.50 + 2000 + 200 + 600 = 15400.50. The keys are
 * those that `laterPay` makes with 'after', so a raise and a transfer fill the same fields.
 */
const raised = {
  after_basic_salary: 9000,
  after_achieve_salary: '3600.50',
  after_post_salary: 2000,
  after_age_salary: 200,
  after_perk_salary: 600,
  after_total_salary: '15400.50',
}

/** What length of service adds is known, not sent. */
type SentPay = SentFor<'personnel_approve_entry' | 'personnel_approve_transfer'> & { age_salary?: unknown }

/**
 * What the form calls `other_salary` leaves here as `perk_salary`. The total is worked out from
 * the five parts; a `total_salary` that was sent is not read. The parts go out as text, with ''
 * for one that is missing.
 */
const pay = ({ basic_salary, achieve_salary, post_salary, age_salary, other_salary }: SentPay) => {
  const parts = [basic_salary, achieve_salary, post_salary, age_salary, other_salary]
  return {
    basic_salary: text(basic_salary),
    achieve_salary: text(achieve_salary),
    post_salary: text(post_salary),
    age_salary: text(age_salary),
    perk_salary: text(other_salary),
    total_salary: sum(parts),
  }
}

/** The same for what is earned after the probation or the change. */
const laterPay = (from: 'work' | 'after', sent: SentPay) =>
  Object.fromEntries(Object.entries(pay(sent)).map(([part, amount]) => [`${from}_${part}`, amount]))

/**
 * `salary` has no `other_salary`, which is what `pay` reads, so the sample adds it from
 * `perk_salary`; without that the 600 would be lost. Roles may come as a list or as a single id:
 * wrapping them in an array and flattening it gives a list either way.
 */
const entry = fromSent<ApprovalWith<EntryBody>, 'personnel_approve_entry'>(
  () => ({
    probation: 3,
    role_ids: [2, 3],
    ...salary,
    other_salary: salary.perk_salary,
    remark: '法律职业资格考试已通过，可申请实习律师证',
  }),
  (firm, sent, { title }) => {
    // The name is read from the title by cutting off a closing 入职; a title without that ending is
    // used whole.
    const name = title.replace(/入职$/, '')
    return {
      body: {
        name,
        department_name: '民商事诉讼部',
        duty_name: '律师助理',
        offer_info: attach(firm, '录取通知书.pdf', name),
        probation: Number(sent.probation),
        role_list: [sent.role_ids ?? sent.role_id].flat().map((role) => ({
          name: optionName(firm, 'auth_role', Number(role)),
        })),
        bank: {
          bank_fullname: '中国工商银行杭州云畈支行',
          name,
          bank_no: '6222021202019913307',
          bank_name: '中国工商银行',
        },
        ...pay(sent),
        ...laterPay('work', sent),
        remark: text(sent.remark),
        contracts: attach(firm, '劳动合同.pdf', name),
        contract_info: {
          is_normal: 1,
          type: 1,
          type_text: '固定期限',
          num: 2,
          start_date: day(7),
          start_end_time: [day(7), day(7 + 3 * 365)],
        },
      },
    }
  },
)

/** What is known of somebody whose probation ends. */
export const workerOf = (firm: Firm, person: Person) => ({
  ...staff(firm, person),
  entry_time: day(-92),
  probation: 3,
})

/**
 * `start_time` is part of what is sent but does not reach the body, which has the entry date from
 * `workerOf` instead, 92 days before today.
 */
const worker = fromSent<ApprovalWith<WorkerBody>, 'personnel_approve_worker'>(
  () => ({
    transfer_review: '参与尽职调查项目四个，独立完成法律检索报告十一份，能按时整理底稿。',
    remark: '部门考核为优秀',
    start_time: day(0),
  }),
  (firm, { transfer_review, remark }, _, applicant) => ({
    body: {
      ...workerOf(firm, applicant),
      transfer_review: text(transfer_review),
      remark: text(remark),
    },
  }),
)

/** The duties that somebody has; partners have a second one. */
export function dutiesOf(firm: Firm, person: Person) {
  const { department_name, duty_name } = staff(firm, person)
  // The first duty goes by the person's own id, and the second adds 10,000 to stay distinct within
  // the list: 1001 gives 1001 and 11001. The second is therefore not the id of a person to look
  // up.
  const duties = [{ id: person.id, department_name, duty_name }]
  if (person.duty_level === 2)
    duties.push({ id: person.id + 10_000, department_name: '合伙人会议', duty_name: '委员' })
  return duties
}

/**
 * Each duty names its successor by `uid`, and the page gets that person's name instead.
 * `paper_copies` is null when missing, empty or the number 0; the sample's '1' becomes 1.
 */
const leave = fromSent<ApprovalWith<LeaveBody>, 'personnel_approve_leave'>(
  (firm, _, applicant) => {
    // The first other person of the same department takes over. The sample counts on there being
    // one; with nobody else, reading `heir.id` below would throw.
    const heir = firm.people.find(
      ({ id, department_id }) => department_id === applicant.department_id && id !== applicant.id,
    )!
    // The certificate is stored at once and passed on by its id alone, because the second function
    // looks attachments up by id, as it does for a form that was really sent.
    return {
      son_type: 4,
      start_time: day(30),
      fee_info: dutiesOf(firm, applicant).map((duty) => ({ ...duty, uid: heir.id })),
      attachments: [attach(firm, '离职证明.docx', applicant.name).id],
      paper_copies: '1',
      remark: '手头案件已列交接清单',
    }
  },
  (firm, sent, _, applicant) => ({
    body: {
      ...staff(firm, applicant),
      son_type_text: optionName(firm, 'leave_office_reason_list', Number(sent.son_type)),
      start_time: text(sent.start_time),
      fee_info: records(sent.fee_info).map(({ department_name, duty_name, uid }) => ({
        department_name: text(department_name),
        duty_name: text(duty_name),
        username: rowOf(firm.people, Number(uid)).name,
      })),
      attachments_info: filesById(firm, sent.attachments),
      paper_copies: sent.paper_copies ? Number(sent.paper_copies) : null,
      remark: text(sent.remark),
    },
  }),
)

/**
 * `duty_name` has to come after `staff`, since it replaces the applicant's own duty with the post
 * to be filled.
 */
const recruitment = fromSent<ApprovalWith<RecruitmentBody>, 'personnel_approve_recruitment'>(
  () => ({
    recruit_organization_id: 3,
    recruit_requirement: '法学本科以上，通过法律职业资格考试，能接受出差',
    recruit_num: '2',
    start_time: day(45),
    remark: '建设工程类案件增加',
  }),
  (firm, sent, _, applicant) => ({
    body: {
      ...staff(firm, applicant),
      duty_name: optionName(firm, 'establishment', Number(sent.recruit_organization_id)),
      recruit_requirement: text(sent.recruit_requirement),
      recruit_num: Number(sent.recruit_num),
      start_time: text(sent.start_time),
      remark: text(sent.remark),
    },
  }),
)

/**
 * `salary` gives the present pay and `raised` the new one; their keys differ by the prefix, so
 * neither spread overwrites the other.
 */
const salaryChange: Filler<ApprovalWith<SalaryChangeBody>> = (firm, { title }, { name }) => ({
  body: {
    name,
    estimate_time: day(20),
    remark: '年度考核为优秀',
    ...salary,
    ...raised,
    attachment: [attach(firm, '年度考核表.xlsx', title)],
  },
})

/**
 * The person to be moved is `sent.id`, who need not be the applicant; only the sample makes them
 * the same. The present `age_salary` is put in before the later pay is added up: 9000 + 3600.50 +
 * 2000 + 200 + 600 = 15400.50, as in `raised`.
 */
const transfer = fromSent<ApprovalWith<TransferBody>, 'personnel_approve_transfer'>(
  (_, __, { id }) => ({
    id,
    department_id: 103,
    duty_id: 2,
    basic_salary: 9000,
    achieve_salary: '3600.50',
    post_salary: 2000,
    other_salary: 600,
    true_time: day(20),
    remark: '本人申请，两部门均同意',
  }),
  (firm, sent) => ({
    body: {
      ...staff(firm, rowOf(firm.people, Number(sent.id))),
      estimate_time: text(sent.true_time),
      remark: text(sent.remark),
      ...salary,
      // What length of service adds stays as it is.
      ...laterPay('after', { ...sent, age_salary: salary.age_salary }),
      after_department_name: rowOf(firm.departments, sent.department_id).name,
      after_duty_name: optionName(firm, 'establishment', Number(sent.duty_id)),
    },
  }),
)

export const personnel = {
  personnel_approve_entry: entry,
  personnel_approve_worker: worker,
  personnel_approve_leave: leave,
  personnel_approve_transfer: transfer,
  personnel_approve_transfer_salary: salaryChange,
  personnel_approve_recruitment: recruitment,
}
