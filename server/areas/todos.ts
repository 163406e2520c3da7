/*
 * Counts and lists what waits for the signed-in person: to-dos, and approvals received or copied
 * to him. wait_todo counts all his to-dos, read or not, while wait_list leaves out the read ones.
 */
import { ownRows, rowOf, type Calls } from '../area.ts'

export const calls: Calls = {
  '/api/remind/count_admin_unread': (_, { firm, me }) => ({ wait_todo: ownRows(firm.todos, me).length }),
  '/v1/user/api/todo/wait_list': (_, { firm, me }) =>
    ownRows(firm.todos, me).filter(({ is_read }) => !is_read),
  '/v1/user/api/todo/set_read'({ id }, { firm, me }) {
    rowOf(ownRows(firm.todos, me), id).is_read = true
  },
  '/api/approve/wait_deal_num': (_, { firm, me }) => ({
    wait_deal: firm.approvals.filter(({ received }) => received.includes(me.id)).length,
    wait_read: firm.approvals.filter(({ copied }) => copied.includes(me.id)).length,
  }),
}
