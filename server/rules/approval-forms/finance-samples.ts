import type { Body } from '../../area.ts'
import type { Firm } from '../../firm.ts'
import type { Approval } from '../../records/approvals.ts'
import type { Person } from '../../records/people.ts'
import { attach } from './form.ts'

type Sample = (firm: Firm, approval: Approval, applicant: Person) => Body

function caseOf({ cases }: Firm, { id }: Person): number {
  return (cases.find(({ team }) => team.some(({ admin_id }) => admin_id === id)) ?? cases[0]).id
}

const files = (firm: Firm, ...documents: [name: string, ...lines: string[]][]) =>
  documents.map(([name, ...lines]) => attach(firm, name, ...lines).id)

type Expense = [use: string, amount: string | number, abstract: string]

const line = ([use, amount, abstract]: Expense) => ({ use, amount, abstract })

const journey: Expense[] = [
  ['交通费', '486.50', '高铁往返两人次'],
  ['住宿费', 1180, '开庭前一晚，两间'],
]

/** By title; everything else was a journey for a case. */
const meals: Record<string, Expense | undefined> = {
  未附发票的餐费: ['餐费', 268, '与证人午餐'],
  客户接待费: ['业务招待费', '862.40', '青檐建材年终拜访，五人'],
}

const reimburse: Sample = (firm, { id, title }, applicant) => ({
  son_type: 1,
  info: [
    { project_id: caseOf(firm, applicant), fee_info: (meals[title] ? [meals[title]] : journey).map(line) },
    ...(meals[title] ? [] : [{ project_id: '', fee_info: [line(['办公费', 96, ''])] }]),
  ],
  undertake_department_id: applicant.department_id,
  remark: `${title}，票据齐全`,
  attachments: files(firm, ['差旅票据.pdf', title], ['行程单.png']),
  payout_ids: firm.writeOffs.flatMap(({ claim_id, advance_id }) => (claim_id === id ? advance_id : [])),
  receive_type: 1,
})

/** For no case, by title; everything else preserves property for one. */
const advances: Record<string, Expense | undefined> = {
  赴宁波调查取证备用金: ['差旅备用金', '1200.50', '两人三天'],
  专家论证会场地费: ['会务费', 800, '半天，含茶歇'],
}

/** Expert opinions are on the firm's plan; everything else is paid for a case. */
const payout: Sample = (firm, { title }, applicant) => ({
  ...(title.includes('鉴定')
    ? {
        son_type: 2,
        fee_info: [
          { purchase_plan_id: firm.purchasePlans[0].id, num: 1, amount: 12000 },
          { purchase_plan_id: firm.purchasePlans[4].id, num: 2, amount: '350.5' },
        ],
      }
    : {
        son_type: 1,
        info: [
          {
            project_id: advances[title] ? '' : caseOf(firm, applicant),
            fee_info: [line(advances[title] ?? ['保全费', 1820, title])],
          },
        ],
      }),
  remark: title,
  attachments: files(firm, ['缴费通知书.pdf', title]),
  receive_type: 2,
  ...(firm.payees.find(({ person_id }) => person_id === applicant.id) ?? firm.payees[0]),
})

const borrow: Sample = (firm, { title }, applicant) => ({
  project_id: caseOf(firm, applicant),
  fee_info: { use: '差旅备用金' },
  amount: 5000,
  remark: title,
  attachments: files(firm, ['出差审批单.docx', title]),
})

const linkuan: Sample = (firm, { title }, applicant) => ({
  project_id: caseOf(firm, applicant),
  fee_info: {
    use: title.includes('公告') ? '公告费' : '诉讼费',
    abstract: '客户已付款至律所账户，由本所代缴',
  },
  amount: '3260.80',
  remark: title,
  attachments: files(firm, ['缴费通知书.pdf', title]),
})

const codeOf = (options: { code: number; name: string }[], wanted: string) =>
  options.find(({ name }) => name === wanted)!.code

const claim: Sample = ({ goods }, { title }) => ({
  fee_info: [
    { consumable_id: codeOf(goods[0].children, '档案盒'), num: '30' },
    { consumable_id: codeOf(goods[0].children, 'A4复印纸'), num: '5' },
  ],
  remark: title,
})

type Purchase = [name: string, num: number, unit: string, amount: string | number]

const screens: Purchase[] = [
  ['会议显示屏', 2, '台', 31600],
  ['移动支架', 2, '个', '1997.60'],
]

/** By title. */
const purchases: Record<string, Purchase[] | undefined> = {
  会议室显示屏: screens,
  并购资料室书柜: [['书柜', 4, '个', 5200]],
  部门咖啡机: [['咖啡机', 1, '台', 2680]],
  民法典释义丛书: [['法律释义丛书', 3, '套', '1794.00']],
  前台饮水机: [['饮水机', 1, '台', '1299.90']],
}

const purchase: Sample = (firm, { title }) => ({
  fee_info: (purchases[title] ?? screens).map(([name, num, unit, amount]) => ({
    consumable_id: codeOf(
      firm.goods.flatMap(({ children }) => children),
      name,
    ),
    num: String(num),
    unit: codeOf(firm.units, unit),
    amount,
  })),
  attachments: files(firm, ['三家比价单.xlsx', '甲：最低', '乙：含安装', '丙：交货最快']),
  remark: title,
})

const maintain: Sample = ({ assets }, { title }) => ({
  son_type: title.includes('报废') ? 2 : 1,
  property_info_id: (assets.find(({ name }) => title.includes(name.slice(-3))) ?? assets[0]).id,
  remark: title,
})

/** What colleagues have applied for before the start, as the app sends it; by `approve_type`. */
export const samples: Record<string, Sample> = {
  normal_approve_reimburse: reimburse,
  normal_approve_payout: payout,
  normal_approve_borrow: borrow,
  normal_approve_linkuan: linkuan,
  normal_approve_claim: claim,
  normal_approve_purchase: purchase,
  normal_approve_maintain: maintain,
}
