/*
 * Lets lawyers take or decline demands, and agents of the online desk take visitors, pass them on
 * and look up earlier visits. Demands come from `offeredTo` while they wait and from `takenBy`
 * afterwards; setting `taker_id` moves one across. Desk visits go from 'waiting' to 'serving' in a
 * dialog's `visit.state`, and `handTo` records the agent. Each change of hands checks the present
 * state first, so that a second taker is refused.
 */
import dayjs from 'dayjs'
import type { ConsultOrderRecord } from '../../src/api/consult.ts'
import { refuse } from '../answer.ts'
import { paged, rowOf, timeText, type Calls } from '../area.ts'
import type { Demand } from '../records/requests.ts'
import { demandRecord, isOpen, offeredTo, requestFor, takenBy } from '../rules/requests.ts'
import { tasksFor } from '../rules/membership-tasks.ts'
import { ownDialog, readableDialog } from '../chats/conversations.ts'
import { agentsIn, handTo, isAgent, tellAgent, visitsIn } from '../rules/desk.ts'
import { introduce } from '../chats/introduction.ts'
import { earlierVisit, visitRecord } from '../chats/visits.ts'

/**
 * A `taker_id` of 0 means that nobody has taken the request yet.
 */
const isWaiting = ({ taker_id }: { taker_id: number }) => !taker_id

/**
 * A name's position is its status code. `tab_list` puts 全部 in front with an empty code and
 * subtracts 1 from the index, so 待接单 at index 1 gets the code '0'. A new status has to keep this
 * order in step with `statusOf`.
 */
const consultStatuses = ['待接单', '服务中', '已完结']
/**
 * `is_over` is tested first because a finished demand can still have a taker: taker 1001 gives 1
 * while it runs and 2 once it is over.
 */
const statusOf = ({ taker_id, is_over }: Demand) => (is_over ? 2 : taker_id ? 1 : 0)

function consultOrder(demand: Demand): ConsultOrderRecord {
  const { id, no, client_id, category, remark, createtime, deadline } = demand
  const status = statusOf(demand)
  // `endtime` is the number of seconds left, not a moment: a deadline of 1600 seen at 1000 gives
  // 600. Once the demand is taken or over it is 0. The buttons follow the same status, with cancel
  // and confirm at 0 and chat from 1 on.
  return {
    id,
    status,
    endtime: status ? 0 : deadline - dayjs().unix(),
    createtime: timeText(createtime),
    no,
    image: '',
    title: remark,
    category: [category],
    user_id: client_id,
    is_change_lawyer: 0,
    button_option: { cancel: !status, confirm: !status, chat: status > 0 },
  }
}

export const calls: Calls = {
  /** The membership tasks, orders and demands that the caller can take. */
  '/v1/user/app/consult/wait_total': (_, { firm, me }) => ({
    wait_total:
      tasksFor(firm, me).length +
      (me.is_lawyer ? firm.orders.filter(isWaiting).length : 0) +
      offeredTo(firm, me).length,
  }),
  /** The demands that wait for a lawyer, or those that the caller has taken. */
  '/v1/user/app/consult/wait_index'({ already, ...body }, { firm, me }) {
    // `already` is converted first because the text '0' would otherwise count as true.
    const rows = Number(already) ? takenBy(firm.demands, me) : offeredTo(firm, me)
    return paged(rows, body, (demand) => demandRecord(firm, demand))
  },
  '/v1/user/app/consult/tab_list': () =>
    ['全部', ...consultStatuses].map((name, index) => ({ name, code: index ? String(index - 1) : '' })),
  '/v1/user/app/consult/list'({ type, ...body }, { firm, me }) {
    const own = [...offeredTo(firm, me), ...takenBy(firm.demands, me)]
    // The tabs' codes are text: '0' is truthy and selects the waiting demands, while the empty
    // code of 全部 keeps them all.
    const rows = own.filter((demand) => !type || statusOf(demand) === Number(type))
    return paged(rows, body, consultOrder)
  },
  '/v1/user/app/consult/get_consult_order'({ consult_id }, caller) {
    const { firm, me } = caller
    const demand = requestFor(firm.demands, me, consult_id)
    // The deadline is checked before the demand is assigned, so a late attempt changes nothing and
    // opens no chat.
    if (!isOpen(demand)) refuse('该咨询已超过接单时间')
    demand.taker_id = me.id
    introduce(caller, demand.client_id, demand.remark)
  },
  /** It is no longer offered to the caller. */
  '/v1/user/app/consult/cancel_consult_order'({ consult_id }, { firm, me }) {
    // The refusal is kept on the demand as a set of people, so it stays on offer to others, and
    // declining twice has no further effect.
    requestFor(firm.demands, me, consult_id).refusers.add(me.id)
  },

  /** The visitors of the online desk who wait for an agent, the first who came first. */
  '/v1/im/api/consult/wait_list': (body, { firm, me }) =>
    paged(isAgent(firm, me) ? visitsIn(firm, 'waiting') : [], body, (dialog) => visitRecord(firm, dialog)),
  '/v1/im/api/consult/get'({ id }, { firm, me }) {
    const dialog = readableDialog(firm, me, id)
    // Whoever comes first changes the state to 'serving' below, so the next agent who tries for
    // the same visitor is refused here.
    if (dialog.visit?.state !== 'waiting') refuse('手慢了，该会话已被接走')
    handTo(dialog, me.id)
    dialog.visit!.state = 'serving'
  },
  '/v1/im/api/consult/change'({ id, member_id }, { firm, me, messaging }) {
    // `ownDialog` is used here, where taking a visitor uses `readableDialog`, since the caller
    // passes on a conversation already in hand.
    const dialog = ownDialog(firm, me, id)
    if (dialog.visit?.state !== 'serving') refuse('该服务已结束')
    // The receiver is looked up among the agents only, and before `handTo`, so the dialog is
    // handed to nobody else.
    const agent = rowOf(agentsIn(firm, me), member_id)
    handTo(dialog, agent.id)
    // The dialog keeps the client's id as text in `peer`, while clients are found by number.
    const { name } = rowOf(firm.clients, Number(dialog.peer))
    tellAgent({ messaging }, agent.id, '在线咨询', `${me.name}把${name}转交给您`)
  },
  /** The client's earlier visits, the newest first. */
  '/v1/im/api/consult/user_history_list'({ user_id, ...body }, { firm, me }) {
    const own = isAgent(firm, me) ? visitsIn(firm, 'over').filter(({ peer }) => peer === String(user_id)) : []
    // `filter` has already made a new array, so reversing it in place does not disturb the stored
    // order.
    return paged(own.reverse(), body, (dialog) => earlierVisit(firm, dialog))
  },
}
