import dayjs from 'dayjs'
import { CATEGORY_ENUM } from '../../src/api/case-enums.ts'
import type { Seed } from '../firm.ts'

interface Right {
  /** One of rightTypes. */
  type: number
  /** Times in all; 0 when unlimited. */
  limit: number
}

/** A client's package of services, which the firm runs as a case. */
export interface Membership {
  id: number
  project_id: number
  name: string
  rights: Right[]
}

/** What a client asked for under one of the rights. */
export interface ServiceTask {
  id: number
  membership_id: number
  /** The right that it uses. */
  type: number
  title: string
  /** -1 cancelled, 1 to be confirmed, 21 waits for a lawyer, 31 under way, 41 finished. */
  status: number
  /** Who asked for the client. */
  contact_name: string
  /** 0 until a lawyer has it. */
  lawyer_id: number
  /** Seconds. */
  createtime: number
}

declare module '../firm.ts' {
  interface Firm {
    memberships: Membership[]
    serviceTasks: ServiceTask[]
  }
}

/** Questions are the first two; all others are tasks. */
export const rightTypes: Record<number, string> = {
  1: '智能咨询',
  2: '律师咨询',
  3: '合同审查',
  4: '合同起草',
  5: '律师函',
  6: '文书代写',
  7: '法律培训',
  8: '企业法律体检',
  9: '上门服务',
}

const home: Right[] = [
  { type: 1, limit: 0 },
  { type: 2, limit: 0 },
  { type: 3, limit: 3 },
  { type: 5, limit: 1 },
  { type: 6, limit: 0 },
]
const company: Right[] = [
  { type: 1, limit: 0 },
  { type: 2, limit: 0 },
  { type: 3, limit: 24 },
  { type: 4, limit: 12 },
  { type: 5, limit: 4 },
  { type: 7, limit: 1 },
  { type: 8, limit: 1 },
  { type: 9, limit: 2 },
]

/** The age is in days. */
const tasks: [type: number, title: string, status: number, age: number, lawyer?: number][][] = [
  [
    [3, '房屋租赁合同审查', 41, 71, 1009],
    [3, '装修合同审查', 31, 2, 1009],
    [5, '催告归还借款的律师函', 41, 38, 1001],
  ],
  [
    [3, '设备采购合同审查', 31, 1, 1001],
    [3, '原料供应合同审查', 21, 0],
    [3, '厂房租赁合同审查', 41, 52, 1001],
    [4, '经销协议起草', 1, 0],
    [5, '催收货款的律师函', 41, 90, 1001],
    [7, '劳动用工风险培训', 41, 60, 1001],
    [9, '陪同协商交货争议', -1, 24],
  ],
]

const seed: Seed = {
  memberships: ({ cases, clients }) =>
    cases
      .filter(({ category_id }) => category_id === CATEGORY_ENUM.SpecialServices)
      .map(({ id, client_ids }, index) => {
        const isCompany = clients.find((client) => client.id === client_ids[0])!.type === 2
        return {
          id: 5251 + index,
          project_id: id,
          name: isCompany ? '企业法务会员' : '家庭法律会员',
          rights: isCompany ? company : home,
        }
      }),
  serviceTasks: ({ memberships, cases, clientContacts }) =>
    memberships
      .flatMap(({ id, project_id }, index) => {
        const { client_ids } = cases.find((each) => each.id === project_id)!
        const contact = clientContacts.find(({ client_id }) => client_ids.includes(client_id))!
        return tasks[index].map(([type, title, status, age, lawyer_id = 0]) => ({
          membership_id: id,
          type,
          title,
          status,
          contact_name: contact.name,
          lawyer_id,
          createtime: dayjs().subtract(age, 'day').subtract(3, 'hour').unix(),
        }))
      })
      .map((task, index) => ({ id: 5261 + index, ...task })),
}
export default seed
