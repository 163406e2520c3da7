import type {
  EntryBody,
  LeaveBody,
  RecruitmentBody,
  SalaryChangeBody,
  TransferBody,
  WorkerBody,
} from '../../../src/api/approval-personnel-record.ts'
import type { ApprovalWith } from '../../../src/api/approval-record.ts'
import { attach, day, staff, type Filler } from './form.ts'

const salary = {
  basic_salary: 8000,
  achieve_salary: 3000,
  post_salary: 1500,
  age_salary: 200,
  perk_salary: 600,
  total_salary: 13300,
}

const raised = {
  after_basic_salary: 9000,
  after_achieve_salary: '3600.50',
  after_post_salary: 2000,
  after_age_salary: 200,
  after_perk_salary: 600,
  after_total_salary: '15400.50',
}

const entry: Filler<ApprovalWith<EntryBody>> = (firm, { title }) => {
  const name = title.replace(/入职$/, '')
  return {
    body: {
      name,
      department_name: '民商事诉讼部',
      duty_name: '律师助理',
      offer_info: attach(firm, '录取通知书.pdf', name),
      probation: 3,
      role_list: [{ name: '律师助理' }, { name: '案件成员' }],
      bank: {
        bank_fullname: '中国工商银行杭州云畈支行',
        name,
        bank_no: '6222021202019913307',
        bank_name: '中国工商银行',
      },
      ...salary,
      work_basic_salary: 9000,
      work_achieve_salary: 3500,
      work_post_salary: 1500,
      work_age_salary: 0,
      work_perk_salary: 600,
      work_total_salary: 14600,
      remark: '法律职业资格考试已通过，可申请实习律师证',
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
}

const worker: Filler<ApprovalWith<WorkerBody>> = (firm, _, applicant) => ({
  body: {
    ...staff(firm, applicant),
    entry_time: day(-92),
    probation: 3,
    transfer_review: '参与尽职调查项目四个，独立完成法律检索报告十一份，能按时整理底稿。',
    remark: '部门考核为优秀',
  },
})

const leave: Filler<ApprovalWith<LeaveBody>> = (firm, _, applicant) => {
  const heirs = firm.people.filter(
    ({ id, department_id }) => department_id === applicant.department_id && id !== applicant.id,
  )
  return {
    body: {
      ...staff(firm, applicant),
      son_type_text: '继续深造',
      start_time: day(30),
      fee_info: heirs.slice(0, 2).map((heir) => {
        const { name: username, ...place } = staff(firm, heir)
        return { ...place, username }
      }),
      attachments_info: [attach(firm, '离职证明.docx', applicant.name)],
      paper_copies: 1,
      remark: '手头案件已列交接清单',
    },
  }
}

const recruitment: Filler<ApprovalWith<RecruitmentBody>> = (firm, _, applicant) => ({
  body: {
    ...staff(firm, applicant),
    duty_name: '律师助理',
    recruit_requirement: '法学本科以上，通过法律职业资格考试，能接受出差',
    recruit_num: 2,
    start_time: day(45),
    remark: '建设工程类案件增加',
  },
})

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

const transfer: Filler<ApprovalWith<TransferBody>> = (firm, _, applicant) => ({
  body: {
    ...staff(firm, applicant),
    estimate_time: day(20),
    remark: '本人申请，两部门均同意',
    ...salary,
    ...raised,
    after_department_name: '公司与并购部',
    after_duty_name: '律师',
  },
})

export const personnel = {
  personnel_approve_entry: entry,
  personnel_approve_worker: worker,
  personnel_approve_leave: leave,
  personnel_approve_transfer: transfer,
  personnel_approve_transfer_salary: salaryChange,
  personnel_approve_recruitment: recruitment,
}
