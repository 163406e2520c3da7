import dayjs from 'dayjs'
import type {
  BorrowBody,
  ClaimBody,
  MaintainBody,
  PayoutBody,
  PurchaseBody,
  ReimburseBody,
  WageApproval,
} from '../../../src/api/approval-finance-record.ts'
import type { ApprovalWith } from '../../../src/api/approval-record.ts'
import type { Firm } from '../../firm.ts'
import { optionName } from '../cases.ts'
import type { Person } from '../../seed/people.ts'
import { attach, staff, type Filler } from './form.ts'

const payee = ({ name }: Person) => ({
  receive_name: name,
  bank_name: '中国工商银行杭州云畈支行',
  bank_account: '6222021202018844561',
})

function casesOf(firm: Firm, { id }: Person) {
  const own = firm.cases.filter(({ team }) => team.some(({ admin_id }) => admin_id === id))
  return (own.length ? own : firm.cases).map(({ id, name, number, category_id }) => ({
    id,
    name,
    number,
    category_name: optionName(firm, 'case_type', category_id),
  }))
}

const reimburse: Filler<ApprovalWith<ReimburseBody>> = (firm, { title }, applicant) => {
  const [first] = casesOf(firm, applicant)
  const advance = firm.approvals.find(
    ({ approve_type, status }) => approve_type === 'normal_approve_payout' && status === 2,
  )
  return {
    body: {
      son_type: 1,
      info: [
        {
          relate_info: first,
          fee_info: [
            { use: '交通费', amount: '486.50', abstract: '高铁往返两人次' },
            { use: '住宿费', amount: 1180, abstract: '开庭前一晚，两间' },
          ],
        },
        { fee_info: [{ use: '办公费', amount: 96, abstract: '' }] },
      ],
      total_amount: '1762.50',
      undertake_department_name: staff(firm, applicant).department_name,
      remark: `${title}，票据齐全`,
      attachments_info: [attach(firm, '差旅票据.pdf', title), attach(firm, '行程单.png')],
      ...payee(applicant),
      payout_list: advance && [
        {
          id: advance.id,
          approve_type: advance.approve_type,
          name: advance.title,
          create_time_text: dayjs(advance.create_time).format('YYYY-MM-DD'),
          amount: 800,
        },
      ],
    },
  }
}

/** Expert opinions are on the firm's plan; everything else is paid for a case. */
const payout: Filler<ApprovalWith<PayoutBody>> = (firm, { title }, applicant) => ({
  body: {
    ...(title.includes('鉴定')
      ? {
          son_type: 2,
          fee_info: [
            { purchase_plan_name: '年度鉴定评估费用', num: 1, amount: 12000, total: 12000 },
            { num: 2, amount: '350.5', total: 701 },
          ],
          total_amount: 12701,
        }
      : {
          son_type: 1,
          info: [
            {
              relate_info: casesOf(firm, applicant)[0],
              fee_info: [{ use: '保全费', amount: 1820, abstract: title }],
            },
          ],
          total_amount: 1820,
        }),
    remark: title,
    attachments_info: [attach(firm, '缴费通知书.pdf', title)],
    ...payee(applicant),
  },
})

const borrow: Filler<ApprovalWith<BorrowBody>> = (firm, { title }, applicant) => ({
  body: {
    relate_info: casesOf(firm, applicant)[0],
    fee_info: { use: '差旅备用金' },
    amount: 5000,
    abstract: '出差五天，返程后一周内报销',
    remark: title,
    attachments_info: [attach(firm, '出差审批单.docx', title)],
  },
})

const claim: Filler<ApprovalWith<ClaimBody>> = (firm, { title }, applicant) => ({
  body: {
    ...staff(firm, applicant),
    fee_info: [
      { name: '档案盒', num: 30 },
      { name: 'A4 复印纸', num: 5 },
    ],
    remark: title,
  },
})

const purchase: Filler<ApprovalWith<PurchaseBody>> = (firm, { title }) => ({
  body: {
    fee_info: [
      { name: '75 英寸会议显示屏', num: 2, unit_text: '台', amount: 15800 },
      { name: '移动支架', num: 2, unit_text: '个', amount: '998.80' },
    ],
    attachments_info: [attach(firm, '三家比价单.xlsx', '甲：15800', '乙：16200', '丙：16800')],
    remark: `${title}：现有投影亮度不足，远程开庭看不清证据`,
  },
})

const maintain: Filler<ApprovalWith<MaintainBody>> = (firm, { title }, applicant) => ({
  body: {
    ...staff(firm, applicant),
    maintain_info: {
      property_info_name: '彩色复印机',
      property_info_no: 'GD-2023-017',
      remark: title,
    },
    scrap_info: {
      property_info_name: '碎纸机',
      property_info_no: 'GD-2018-004',
      remark: '刀头损坏，维修价高于购置价',
    },
  },
})

const wage: Filler<WageApproval> = (firm) => ({
  branch_name: '杭州总所',
  source_date: dayjs().subtract(1, 'month').format('YYYY-MM'),
  all_social_security: '38,620.40',
  tax: '21,905.12',
  real_wage_cost_pay: '286,474.48',
  doc_info: attach(firm, '部门工资表.xlsx', '应发：347000', '实发：286474.48'),
})

export const finance = {
  normal_approve_reimburse: reimburse,
  normal_approve_payout: payout,
  normal_approve_borrow: borrow,
  normal_approve_linkuan: borrow,
  normal_approve_claim: claim,
  normal_approve_purchase: purchase,
  normal_approve_maintain: maintain,
  finance_approve_wage: wage,
}
