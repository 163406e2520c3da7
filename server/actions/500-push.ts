/*
 * Sends the connected phones a push, either as it arrives or as the user taps it, with a payload
 * made from the firm's current data. The table of pushes gives each kind a label and a function
 * for its payload; the form's options are made from it, and `run` looks the chosen kind up in it
 * again. Where records belong to someone, those of the first account online are preferred. Some
 * payload functions also change the firm's data, so that the app finds a matching state when it
 * opens the push.
 */
import type { DeviceMessages } from '../../src/platform/device-link.ts'
import type { PushPayload } from '../../src/utils/push-payload.ts'
import type { Visitor } from '../area.ts'
import { demandRecord, firstWaiting, orderRecord, renewedDemand } from '../rules/requests.ts'
import type { Action } from '../console.ts'
import type { Firm } from '../firm.ts'
import { tell } from '../rules/notifications.ts'

/** A to-do that is new to its owner, if possible the one who is signed in. */
function todoPush({ todos }: Firm, wanted: string, account?: string): PushPayload {
  const fitting = todos.filter(({ type_code }) => type_code === wanted)
  // Accounts are strings and person ids are compared as such. Without an account, or when it owns
  // no such to-do, the first of the type serves, so the firm must hold at least one.
  const todo = fitting.find(({ person_id }) => String(person_id) === account) ?? fitting[0]
  // A to-do read after an earlier push becomes unread again, so the same one can be pushed
  // repeatedly.
  todo.is_read = false
  const { id, type_code, relate_id } = todo
  return { id, type_code, relate_id }
}

/**
 * Taken from the parameter of `tell`, so the notices below follow its shape when that changes.
 */
type Told = Parameters<typeof tell>[2]

/** What the push tells also stands in the list of its category. */
function noticePush(visitor: Visitor, account: string | undefined, told: Told): PushPayload {
  // With nobody signed in, the notice goes to person 1001. The type, id and category then repeat
  // in the payload, so the push and the list entry agree.
  tell(visitor, Number(account ?? 1001), told)
  return { type: told.type_code, id: told.relate_id, category: told.category }
}

/**
 * Picks the first schedule of the category that repeats or not, as asked. The comparison `> 0`
 * binds before `===`: a repeat_set of 0 gives false, which matches `repeats = false`. The firm
 * must hold such a schedule, or the destructuring throws.
 */
function schedulePush({ schedules }: Firm, type: string, category: number, repeats = false): PushPayload {
  const { id, repeat_set } = schedules.find(
    (schedule) => schedule.category === category && schedule.repeat_set > 0 === repeats,
  )!
  return { type, id, meta: { repeat_set } }
}

/**
 * A key names a choice in the form and need not be the type that is sent: `repeated` sends
 * `join_normal_schedule`, and the to-dos carry a type_code instead of a type.
 */
const pushes: Record<string, { name: string; payload: (visitor: Visitor, account?: string) => PushPayload }> =
  {
    todo: { name: '审批待办', payload: ({ firm }, account) => todoPush(firm, 'todo_affix_apply', account) },
    todoWithoutPage: {
      name: '年检待办',
      payload: ({ firm }, account) => todoPush(firm, 'todo_inspecte_notice', account),
    },
    IM_SERVICE_DIALOG: {
      name: '咨询会话',
      payload({ firm: { consultations } }, account) {
        // Consultations that nobody has taken are left out. Among the others the account's own
        // comes first, then whichever was taken by someone else.
        const taken = consultations.filter(({ taker_id }) => taker_id)
        const own = taken.find(({ taker_id }) => String(taker_id) === account)
        return { type: 'IM_SERVICE_DIALOG', id: (own ?? taken[0]).id }
      },
    },
    IM_C2C_DIALOG: {
      name: '聊天消息',
      payload: () => ({ type: 'IM_C2C_DIALOG', id: 'C2C1009' }),
    },
    join_normal_schedule: {
      name: '普通日程',
      payload: ({ firm }) => schedulePush(firm, 'join_normal_schedule', 1),
    },
    repeated: {
      name: '重复日程',
      // Differs from the choice above only in asking for a repeating schedule, which puts a
      // repeat_set above 0 into `meta`.
      payload: ({ firm }) => schedulePush(firm, 'join_normal_schedule', 1, true),
    },
    join_court_schedule: {
      name: '开庭日程',
      payload: ({ firm }) => schedulePush(firm, 'join_court_schedule', 2),
    },
    birth_notice: {
      name: '所务动态',
      payload: (visitor, account) =>
        noticePush(visitor, account, {
          category: 'place',
          type_code: 'birth_notice',
          type_name: '生日祝福',
          title: '今天是宋知夏的生日，祝她生日快乐',
          relate_id: 0,
        }),
    },
    public_notice: {
      name: '律所公告',
      // Title and id come from the same public notice, so the entry in the list names the record
      // it leads to.
      payload: (visitor, account) =>
        noticePush(visitor, account, {
          category: 'place',
          type_code: 'public_notice',
          type_name: '律所公告',
          title: visitor.firm.publicNotices[0].title,
          relate_id: visitor.firm.publicNotices[0].id,
        }),
    },
    TYPE_TASK_SERVICE: {
      name: '会员任务',
      payload({ firm: { vipTasks } }) {
        // Prefers a task without a lawyer; when all are taken, the first one is sent anyway.
        const task = vipTasks.find(({ lawyer_id }) => !lawyer_id) ?? vipTasks[0]
        return { type: 'TYPE_TASK_SERVICE', id: task.id }
      },
    },
    IM_SERVICE_MATE_LAWYER: {
      name: '咨询匹配',
      payload: ({ firm: { consultations } }) => ({
        type: 'IM_SERVICE_MATE_LAWYER',
        id: firstWaiting(consultations).id,
      }),
    },
    TYPE_SERVICE_MATE_LAWYER: {
      name: '咨询匹配弹窗',
      payload: ({ firm: { consultations } }) => ({
        type: 'TYPE_SERVICE_MATE_LAWYER',
        id: firstWaiting(consultations).id,
      }),
    },
    TYPE_CONSULT_SERVICE: {
      name: '新需求弹窗',
      payload({ firm }) {
        // Called once and kept, so that the id and the record in `ext` describe the same demand.
        const demand = renewedDemand(firm)
        return { type: 'TYPE_CONSULT_SERVICE', id: demand.id, ext: demandRecord(firm, demand) }
      },
    },
    TYPE_ORDER_SERVICE: {
      name: '新订单弹窗',
      payload({ firm }) {
        // Like the demand above, the order travels whole in `ext` beside its id.
        const order = firstWaiting(firm.orders)
        return { type: 'TYPE_ORDER_SERVICE', id: order.id, ext: orderRecord(firm, order) }
      },
    },
  }

const action: Action = {
  group: '手机',
  title: '推送',
  note: '安卓手机收到即打开页面，苹果手机点击通知后才打开；弹窗只在到达苹果手机时出现',
  fields: {
    kind: {
      label: '内容',
      options: Object.fromEntries(Object.entries(pushes).map(([kind, { name }]) => [kind, name])),
    },
    event: { label: '事件', options: { receive: '到达', click: '点击通知' } },
  },
  run(service, { kind, event }) {
    const { phones, messaging } = service
    if (!phones.count()) return '没有连接手机'
    // A phone can be connected while no account is online; the account is then undefined, and the
    // payload functions fall back to other records.
    const payload = pushes[kind].payload(service, messaging.online()[0])
    phones.tell('push', { event: event as DeviceMessages['push']['event'], message: { payload } })
  },
}
export default action
