import { ago } from '../day-time.ts'
import type { Seed } from '../firm.ts'
import type { Appointment } from '../records/work-orders.ts'
import { visitorMobile } from '../rules/dialogs.ts'

interface Details {
  /** The client's service with this name is what it is about. */
  service?: string
  book?: Omit<Appointment, 'mobile'>
  complaint_object?: string
  /** Hours from now. */
  expected?: number
  closed?: string
}

/** The age is in minutes. What has an agent is under way. */
const rows: [
  client: string,
  platform: number,
  type: number,
  priority: number,
  creator: number,
  member: string,
  age: number,
  content: string,
  details?: Details,
][] = [
  [
    '何其瑞',
    1,
    1,
    2,
    1001,
    '沈亦舟',
    42_000,
    '询问电话咨询的预约方式，已说明流程。',
    { closed: '已电话说明，用户表示清楚' },
  ],
  [
    '徐嘉禾',
    1,
    3,
    2,
    1009,
    '沈亦舟',
    1700,
    '劳动合同审查的修改稿打不开，希望重新发送一份。',
    { service: '合同审查' },
  ],
  [
    '郭素心',
    2,
    6,
    3,
    1008,
    '投诉处理组',
    930,
    '想当面咨询遗产继承，需要带哪些材料请提前告知。',
    {
      book: { method: 2, username: '郭素心', expect_time_text: '本周五 下午' },
      expected: 30,
    },
  ],
  [
    '林晚照',
    1,
    2,
    1,
    1010,
    '咨询接待组',
    210,
    '希望更换承办律师，认为回复不够及时。',
    { service: '律师函', complaint_object: '承办律师', expected: 20 },
  ],
  [
    '何其瑞',
    1,
    3,
    1,
    1001,
    '沈亦舟',
    35,
    '询问合同审查的进度，希望今天能收到初稿。',
    { service: '合同审查', expected: 5 },
  ],
  ['谢以南', 1, 1, 3, 1001, '订单售后组', 25, '咨询发票抬头能否更改。'],
]

const seed: Seed = {
  workOrders: ({ people, agentGroups, clients, orders }) =>
    rows.map(
      ([client, platform_id, type, priority, creator_id, member, age, content, details = {}], index) => {
        const client_id = clients.find(({ name }) => name === client)!.id
        const user_phone = visitorMobile(client_id)
        const agent = people.find(({ name }) => name === member)
        const after = (minutes: number) => ago(age - minutes, 'minute').unix()
        const createtime = after(0)
        const { service, closed, book, complaint_object = '', expected } = details
        const taken = agent && { createtime: after(6), person_id: agent.id, type: 2 }
        return {
          id: 8601 + index,
          platform_id,
          client_id,
          user_name: client,
          user_phone,
          type,
          priority,
          status: closed ? 3 : agent ? 2 : 1,
          content,
          complaint_object,
          order_id: service ? (orders.find((order) => order.client_id === client_id)?.id ?? 0) : 0,
          book: book && { ...book, mobile: user_phone },
          expect_time_text: expected ? ago(-expected, 'hour').format('YYYY-MM-DD HH:mm') : '',
          creator_id,
          member_id: agent?.id ?? agentGroups.find(({ name }) => name === member)!.id,
          createtime,
          log: [
            { createtime, person_id: creator_id, type: 1 },
            ...(taken ? [taken] : []),
            ...(closed && agent
              ? [
                  {
                    createtime: after(20),
                    person_id: agent.id,
                    type: 4,
                    solve_status: 2,
                    content: closed,
                  },
                  { createtime: after(21), person_id: agent.id, type: 5 },
                ]
              : []),
          ],
        }
      },
    ),
}
export default seed
