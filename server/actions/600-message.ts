/*
 * Sends each account online a chat message, a notice or a change to its chats. The table of
 * messages gives each kind a label and a `send` function; the form's options are made from it, and
 * `run` calls the chosen function once per account. What is sent may draw on the firm's data or
 * change it.
 */
import { randomUUID } from 'node:crypto'
import { rowOf } from '../area.ts'
import { demandRecord, firstWaiting, renewedDemand } from '../rules/requests.ts'
import { removeMember } from '../chats/groups.ts'
import type { Action } from '../console.ts'
import { addDevice } from '../rules/credentials.ts'
import type { Service } from '../service.ts'

const colleague = '1003'

/**
 * Builds a message between two people without its receiver, which callers add as `to`. The custom
 * data travels as JSON text, such as `{"messageSource":"im_consult"}` for a consultation.
 */
const text = (from: string, content: string, cloud = {}) => ({
  from,
  conversationType: 'C2C' as const,
  type: 'TIMTextElem' as const,
  payload: { text: content },
  cloudCustomData: JSON.stringify(cloud),
})

type Send = (service: Service, to: string) => void

const messages: Record<string, { name: string; send: Send }> = {
  text: {
    name: '文字消息',
    send: ({ messaging }, to) => messaging.post({ ...text(colleague, '下午三点的庭前会议改到四点[赞]'), to }),
  },
  consult: {
    name: '咨询消息',
    send({ messaging, firm }, to) {
      // The sender is the client of the first consultation, whichever account receives the
      // message.
      const client = String(firm.consultations[0].client_id)
      messaging.post({
        ...text(client, '律师您好，房产证的照片我已经发给您了', { messageSource: 'im_consult' }),
        to,
      })
    },
  },
  match: {
    name: '咨询匹配',
    send({ messaging, firm }, to) {
      // The notice carries the id together with the category and question, renamed to the service
      // fields of `ext`.
      const { id, category, question } = firstWaiting(firm.consultations)
      const ext = { service_title: category, service_content: question }
      messaging.notify(to, 'TYPE_SERVICE_MATE_LAWYER', '[新咨询]', { id, ext })
    },
  },
  demand: {
    name: '新需求',
    send({ messaging, firm }, to) {
      // Runs anew for each account online, so with two accounts the demand is renewed twice.
      const demand = renewedDemand(firm)
      const ext = demandRecord(firm, demand)
      messaging.notify(to, 'TYPE_CONSULT_SERVICE', '[新需求]请在“接单”中查看', { id: demand.id, ext })
    },
  },
  device: {
    name: '新设备登录',
    send({ messaging, firm }, to) {
      // Accounts are strings, while the rows of people are looked up by number.
      const { mobile } = rowOf(firm.people, Number(to))
      const own = firm.devices.filter((device) => device.mobile === mobile)
      // A device of this person that still waits for an answer is used again. Only when there is
      // none is a new one added, so repeated runs don't pile up unanswered devices.
      const device =
        own.find(({ auth_type }) => !auth_type) ??
        addDevice(firm, { mobile, client_id: randomUUID(), name: '新手机（Android 16）' })
      messaging.askForDevice(to, device.id)
    },
  },
  removed: {
    name: '移出群聊',
    send({ messaging, firm }, to) {
      // Takes the first group that has the account as a member; an account in no group is passed
      // over.
      const group = firm.groups.find(({ members }) => members.includes(to))
      if (group) removeMember(messaging, group, to)
    },
  },
  revoked: {
    name: '撤回上一条',
    send({ messaging, firm }, account) {
      // Searches from the end for a message addressed to the account itself, skipping those
      // already revoked.
      const last = firm.messages.findLast(({ to, isRevoked }) => to === account && !isRevoked)
      if (last) messaging.revoke(last)
    },
  },
}

const action: Action = {
  group: '聊天',
  title: '聊天消息',
  note: '发给每个已登录的账号',
  fields: {
    kind: {
      label: '消息',
      options: Object.fromEntries(Object.entries(messages).map(([kind, { name }]) => [kind, name])),
    },
  },
  run(service, { kind }) {
    const accounts = service.messaging.online()
    // Needs an account online rather than a connected phone, as messages are addressed to
    // accounts.
    if (!accounts.length) return '没有已登录的账号'
    accounts.forEach((account) => messages[kind].send(service, account))
  },
}
export default action
