/*
 * Opens a consultation for a client who has none under way. A waiting dialog joins the firm's
 * dialogs, a question is posted from the client to the desk, and the agents with online status 2
 * are told.
 */
import dayjs from 'dayjs'
import { nextId } from '../area.ts'
import { deskAccount } from '../chats/small-talk.ts'
import type { Action } from '../console.ts'
import { tellAgent } from '../rules/desk.ts'
import { newDialog, visitorMobile } from '../rules/dialogs.ts'

const questions = [
  '请问离婚需要准备哪些材料？',
  '我想委托律师起草一份合作协议',
  '收到法院传票了，我该怎么办？',
]

const action: Action = {
  group: '聊天',
  title: '在线咨询',
  note: '一位新的访客等待接单，客服会收到通知',
  run({ firm, messaging }) {
    // Visits that are not over keep their client out, so repeated runs go through the clients
    // until none is left. Peers are text, hence the `String(id)` below.
    const busy = firm.dialogs.filter(({ visit }) => visit && visit.state !== 'over').map(({ peer }) => peer)
    const client = firm.clients.find(
      ({ id, type, client_type }) => type === 1 && client_type === 1 && !busy.includes(String(id)),
    )
    if (!client) return '所有客户都在咨询中'
    const id = nextId()
    const peer = String(client.id)
    firm.dialogs.push(
      newDialog(id, {
        account: '',
        type: 'C2C',
        peer,
        visit: {
          state: 'waiting',
          start: dayjs().unix(),
          end: 0,
          agents: [],
          source: '小程序',
          mobile: visitorMobile(client.id),
          used: '',
        },
      }),
    )
    // The rising id varies the question: 1000001 % 3 is 2, which picks the third.
    const text = questions[id % questions.length]
    messaging.post({
      from: peer,
      to: deskAccount,
      conversationType: 'C2C',
      type: 'TIMTextElem',
      payload: { text },
    })
    for (const [agent, { online_status }] of firm.agentStates)
      if (online_status === 2) tellAgent({ messaging }, agent, '在线咨询', `${client.name}正在等待接单`)
  },
}
export default action
