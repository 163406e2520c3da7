import dayjs from 'dayjs'
import type { Seed } from '../firm.ts'

export interface Approval {
  id: number
  /** The kind of to-do that its approvers get. */
  todo_type: string
  approve_type: string
  type_text: string
  title: string
  /** Who started it. */
  admin_id: number
  create_time: string
  /** 1 pending, 2 passed, -1 returned, 3 cancelled. */
  status: number
  /** Whose decision it waits for. */
  received: number[]
  /** Who got a copy and has not read it. */
  copied: number[]
}

declare module '../firm.ts' {
  interface Firm {
    approvals: Approval[]
  }
}

/** The age is in hours. */
const rows: [
  todo_type: string,
  approve_type: string,
  type: string,
  title: string,
  admin: number,
  age: number,
  ...received: number[],
][] = [
  ['todo_affix_apply', 'doc_approve_stamp', '用印申请', '青檐建材买卖合同纠纷代理合同用印', 1009, 2, 1001],
  [
    'todo_project_create_apply',
    'project_approve_accept',
    '案件立案',
    '越陌纺织承揽合同纠纷',
    1009,
    5,
    1001,
    1007,
  ],
  ['todo_payment_apply', 'normal_approve_reimburse', '报销申请', '宁波开庭差旅费', 1010, 20, 1001],
  [
    'todo_case_change_apply',
    'project_approve_change',
    '案件变更',
    '瓯栾阀门产品责任纠纷增加承办律师',
    1010,
    27,
    1001,
  ],
  ['todo_affix_apply', 'doc_approve_stamp', '用印申请', '序里文化著作权授权书用印', 1020, 3, 1002],
  ['todo_withdraw_apply', 'normal_approve_payout', '请款申请', '微榈软件鉴定费', 1019, 30, 1002],
  ['todo_affix_apply', 'doc_approve_stamp', '用印申请', '苕原新能源尽职调查清单用印', 1013, 8, 1003],
  ['todo_end_case_apply', 'project_approve_end', '案件结案', '澜栎建设劳务合同纠纷', 1007, 31, 1005],
  ['todo_worker_apply', 'personnel_approve_worker', '转正申请', '白露晞转正', 1015, 50, 1012, 1026],
  ['todo_purchase_apply', 'normal_approve_purchase', '采购申请', '会议室显示屏', 1027, 26, 1005],
  ['todo_affix_apply', 'doc_approve_stamp', '用印申请', '枫栎机械股东出资纠纷质证意见用印', 2032, 4, 2003],
]

/** By title. */
const copies: Record<string, number[]> = {
  澜栎建设劳务合同纠纷: [1001],
  会议室显示屏: [1024],
}

const seed: Seed = {
  approvals: () =>
    rows.map(([todo_type, approve_type, type_text, title, admin_id, age, ...received], index) => ({
      id: 8001 + index,
      todo_type,
      approve_type,
      type_text,
      title,
      admin_id,
      create_time: dayjs().subtract(age, 'hour').format('YYYY-MM-DD HH:mm'),
      status: 1,
      received,
      copied: copies[title] ?? [],
    })),
}
export default seed
