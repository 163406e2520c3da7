/*
 * Adds a client's evaluation of a lawyer, with the chosen stars and a matching text, and posts a
 * custom message about it from the client to the lawyer. The pair comes from the last stored
 * direct message between a client and a lawyer.
 */
import dayjs from 'dayjs'
import { nextId } from '../area.ts'
import type { Action } from '../console.ts'
import { evaluationTags } from '../records/evaluations.ts'

const opinions: Record<string, string> = {
  5: '问题讲得很清楚，回复也快，谢谢律师。',
  3: '基本满意，回复可以再快一些。',
  1: '没有解决我的问题。',
}

const action: Action = {
  group: '聊天',
  title: '用户评价',
  note: '最近与律师聊天的用户评价其服务',
  fields: { level: { label: '星级', options: { 5: '五星', 3: '三星', 1: '一星' } } },
  run({ firm, messaging }, { level }) {
    const { messages, clients, people, orders, serviceCatalogue, evaluations } = firm
    // Either side may have sent the message, so both accounts are looked up in both tables.
    // Accounts are text and ids are numbers.
    const sidesOf = (accounts: string[]) => ({
      client: clients.find(({ id }) => accounts.includes(String(id))),
      lawyer: people.find(({ id, is_lawyer }) => is_lawyer && accounts.includes(String(id))),
    })
    // A message whose other side is no lawyer lacks one of the two and is passed over.
    const chat = messages
      .filter(({ conversationType }) => conversationType === 'C2C')
      .map(({ from, to }) => sidesOf([from, to]))
      .findLast(({ client, lawyer }) => client && lawyer)
    if (!chat) return '没有用户与律师聊天'
    const [client_id, person_id] = [chat.client!.id, chat.lawyer!.id]
    const bought = orders.find((order) => order.client_id === client_id && order.taker_id === person_id)
    // Names the service when the two share no order; the catalogue has to hold this entry then.
    const talk = serviceCatalogue.find(({ name }) => name === '电话咨询')!
    evaluations.push({
      id: nextId(),
      client_id,
      person_id,
      service_id: bought?.service_id ?? talk.id,
      level: Number(level),
      content: opinions[level],
      tag_ids: level === '5' ? evaluationTags.slice(0, 2).map(({ id }) => id) : [],
      createtime: dayjs().unix(),
    })
    messaging.post({
      from: String(client_id),
      to: String(person_id),
      conversationType: 'C2C',
      type: 'TIMCustomElem',
      payload: {
        data: 'system-text',
        description: '用户已对您进行评价。',
        extension: JSON.stringify({ type: 'evaluate-laywer' }),
      },
    })
  },
}
export default action
