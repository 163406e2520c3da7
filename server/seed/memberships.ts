/*
 * Makes a membership out of each special-services case and fills it with tasks. The tasks are read
 * from the memberships, cases and client contacts of the firm, so those must be there first. The
 * two sides are joined by position: the first membership gets the first list of rows, the second
 * the second, whatever kind of member it is. Times are all derived from a task's age and its place
 * in the list, and the log entries reuse the same accept and finish times.
 */
import type { Code } from '../../src/api/base.ts'
import { CATEGORY_ENUM } from '../../src/api/case-enums.ts'
import { VipTaskStatus } from '../../src/api/vip-task-record.ts'
import { ago } from '../day-time.ts'
import type { Seed } from '../firm.ts'
import type { Right, TaskLog } from '../records/memberships.ts'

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
const tasks: [
  type: number,
  title: string,
  status: Code<typeof VipTaskStatus>,
  age: number,
  lawyer?: number,
][][] = [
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

/** What clients keep asking for; these tasks wait for a lawyer. */
const requests: [type: number, titles: string][] = [
  [6, '房屋租金催告通知 借条补充协议 物业费异议函 离职证明申请 车位租赁解除通知 宠物伤人和解协议'],
  [
    3,
    '面料采购合同 设备维保合同 展会参展合同 仓储服务合同 物流运输合同 广告投放合同 软件订阅合同 劳务外包合同 食堂承包合同 厂房改造合同',
  ],
  [4, '代理商返利协议 样品保密协议 股东借款协议 驾驶员聘用协议 商标许可协议'],
]

const { Waiting, Finished } = VipTaskStatus

/**
 * Splits the titles at spaces, so a title must not contain one. Each becomes a task of age 0
 * without a lawyer, which later gives it no logs and an accept time of 0.
 */
const waiting = (types: number[]) =>
  requests
    .filter(([type]) => types.includes(type))
    .flatMap(([type, titles]) =>
      titles.split(' ').map((title): (typeof tasks)[0][0] => [type, title, Waiting, 0]),
    )

/**
 * There is one list for each membership, in the order of the cases. A third special-services case
 * would need a third list, because vipTasks maps over rows[index].
 */
const rows = [
  [...tasks[0], ...waiting([6])],
  [...tasks[1], ...waiting([3, 4])],
]

/**
 * Without a lawyer nothing was logged. Otherwise the first entry is the acceptance, and the second
 * is either a call half an hour later (1800 seconds) or, for a finished task, the result at the
 * finish time, which alone sets is_finish.
 */
function logsOf(status: number, lawyer_id: number, accepted: number, finished: number): TaskLog[] {
  if (!lawyer_id) return []
  const entry = { admin_id: lawyer_id, content: '', files: [], is_finish: false }
  const first = { ...entry, type_text: '接单', createtime: accepted }
  if (status !== Finished) {
    const call = '已与联系人通话，确认了背景和交付时间'
    return [first, { ...entry, type_text: '跟进', createtime: accepted + 1800, content: call }]
  }
  const result = '已将修改稿和说明发给联系人'
  return [first, { ...entry, type_text: '跟进', createtime: finished, content: result, is_finish: true }]
}

const seed: Seed = {
  memberships: ({ cases, clients }) =>
    cases
      .filter(({ category_id }) => category_id === CATEGORY_ENUM.SpecialServices)
      .map(({ id, client_ids }, index) => {
        // Only the first client decides between company and home. The manager is appended after
        // the clients, so user_ids[0], which the tasks use as their user, remains the case's first
        // client.
        const isCompany = clients.find((client) => client.id === client_ids[0])!.type === 2
        const manager = clients.find(({ name }) => name === '徐嘉禾')!
        return {
          id: 5251 + index,
          project_id: id,
          name: isCompany ? '企业法务会员' : '家庭法律会员',
          rights: isCompany ? company : home,
          user_ids: isCompany ? [...client_ids, manager.id] : client_ids,
        }
      }),
  vipTasks: ({ memberships, cases, clientContacts }) =>
    memberships
      .flatMap(({ id, project_id, user_ids }, index) => {
        const { client_ids } = cases.find((each) => each.id === project_id)!
        // The first contact that belongs to one of the case's clients; there must be one, since
        // its name and phone are read below.
        const contact = clientContacts.find(({ client_id }) => client_ids.includes(client_id))!
        return rows[index].map(([type, title, status, age, lawyer_id = 0], place) => {
          // Those of one day came one after the other.
          const minutes = (age * 24 + 3) * 60 + place * 25
          const created = ago(minutes, 'minute')
          // Acceptance comes an hour after creation, so 205 minutes becomes 145. It is stored only
          // when the task has a lawyer.
          const accepted = ago(minutes - 60, 'minute').unix()
          // A finished task ends two days after it was created, so its age must be at least 2 or
          // the end would lie in the future. The 0 of the others also suppresses the feedback.
          const finished = status === Finished ? created.add(2, 'day').unix() : 0
          return {
            membership_id: id,
            type,
            title,
            status,
            user_id: user_ids[0],
            contact_name: contact.name,
            contact_phone: contact.mobile.slice(0, 11),
            content: '',
            files: [],
            expect_finish_time: created.add(3, 'day').format('YYYY-MM-DD 18:00'),
            lawyer_id,
            creator_id: 0,
            createtime: created.unix(),
            accept_time: lawyer_id && accepted,
            finish_time: finished,
            logs: logsOf(status, lawyer_id, accepted, finished),
            feedback: finished ? [{ content: '回复很及时，解释得也清楚', createtime: finished + 7200 }] : [],
          }
        })
      })
      .map((task, index) => ({ id: 5261 + index, ...task })),
}
export default seed
