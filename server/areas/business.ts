/*
 * Lets a person take orders, demands and consultations, and counts those still waiting. All three
 * kinds of request hold a taker_id, which take sets for whoever comes first.
 */
import { refuse } from '../answer.ts'
import { rowOf, timeText, type Calls } from '../area.ts'
import type { Person } from '../seed/people.ts'

/** Whoever is first gets it. */
function take(request: { taker_id: number }, me: Person) {
  // 0 means nobody has taken it. Anyone else's id, or one's own, ends the call here, so a taker is
  // never replaced.
  if (request.taker_id)
    refuse(request.taker_id === me.id ? '您已接单，请勿重复操作' : '手慢了，已被其他律师接单')
  request.taker_id = me.id
}

const isWaiting = ({ taker_id }: { taker_id: number }) => !taker_id

export const calls: Calls = {
  '/v1/user/app/consult/wait_total': (_, { firm, me }) => ({
    wait_total: me.is_lawyer ? [...firm.orders, ...firm.demands].filter(isWaiting).length : 0,
  }),
  '/v1/user/app/order/get_order': ({ order_id }, { firm, me }) => take(rowOf(firm.orders, order_id), me),
  '/v1/user/app/consult/get_consult_order': ({ consult_id }, { firm, me }) =>
    take(rowOf(firm.demands, consult_id), me),

  '/v1/im/api/dialog/service_detail'({ id }, { firm }) {
    // is_received and can_receive both follow from taker_id: with 0 it can be taken, with 7 it is
    // gone.
    const { client_id, category, question, createtime, taker_id } = rowOf(firm.consultations, id)
    return {
      nickname: rowOf(firm.clients, client_id).name,
      category,
      question_message: question,
      createtime_text: timeText(createtime),
      is_received: taker_id > 0,
      can_receive: !taker_id,
    }
  },
  '/v1/im/api/chats/system_reply': ({ id }, { firm, me }) => take(rowOf(firm.consultations, id), me),
}
