import { rowOf, type Calls } from '../area.ts'

export const calls: Calls = {
  /** Nobody buys a service before he has proved who he is. */
  '/v1/user/app/customer/user_auth'({ user_id }, { firm }) {
    const { id } = rowOf(firm.clients, user_id)
    return { is_attestation: firm.orders.some(({ client_id }) => client_id === id) ? 1 : 0 }
  },
}
