import type { Calls } from '../area.ts'

export const calls: Calls = {
  '/api/approve/wait_deal_num': (_, { firm, me }) => ({
    wait_deal: firm.approvals.filter(({ received }) => received.includes(me.id)).length,
    wait_read: firm.approvals.filter(({ copied }) => copied.includes(me.id)).length,
  }),
}
