import { refuse } from '../answer.ts'
import { paged, rowOf, type Calls } from '../area.ts'
import { demandRecord, take } from '../rules/business.ts'
import { ownDialog } from '../chats/conversations.ts'

const isWaiting = ({ taker_id }: { taker_id: number }) => !taker_id

export const calls: Calls = {
  '/v1/user/app/consult/wait_total': (_, { firm, me }) => ({
    wait_total: me.is_lawyer ? [...firm.orders, ...firm.demands].filter(isWaiting).length : 0,
  }),
  /** The demands that wait for a lawyer, or those that the caller has taken. */
  '/v1/user/app/consult/wait_index'({ already, ...body }, { firm, me }) {
    const taker = Number(already) ? me.id : 0
    const rows = me.is_lawyer ? firm.demands.filter(({ taker_id }) => taker_id === taker) : []
    return paged(rows, body, (demand) => demandRecord(firm, demand))
  },
  '/v1/user/app/consult/get_consult_order': ({ consult_id }, { firm, me }) =>
    take(rowOf(firm.demands, consult_id), me),

  /** Takes a waiting dialog of the online desk. */
  '/v1/im/api/consult/get'({ id }, { firm, me }) {
    const dialog = ownDialog(firm, me, id)
    if (dialog.desk !== 'waiting') refuse('手慢了，该会话已被接走')
    Object.assign(dialog, { desk: 'serving', account: String(me.id) })
  },
  '/v1/im/api/consult/change'({ id, member_id }, { firm, me }) {
    const dialog = ownDialog(firm, me, id)
    if (dialog.desk !== 'serving') refuse('该服务已结束')
    dialog.account = String(rowOf(firm.people, member_id).id)
  },
}
