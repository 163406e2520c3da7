import type { Calls } from '../area.ts'
import { clientOf } from '../rules/clients.ts'

export const calls: Calls = {
  /** Nobody buys a service before he has proved who he is. */
  '/v1/user/app/customer/user_auth'({ user_id }, { firm, me }) {
    const { id } = clientOf(firm, me, user_id)
    return { is_attestation: firm.orders.some(({ client_id }) => client_id === id) ? 1 : 0 }
  },
}
