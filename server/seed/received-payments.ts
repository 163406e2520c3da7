import dayjs from 'dayjs'
import type { Seed } from '../firm.ts'
import { notAccepted } from './cases.ts'

/** A fee that was received for a case and is shared among its team. */
export interface ReceivedPayment {
  id: number
  project_id: number
  payer: string
  amount: number
  /** A day. */
  time: string
  /** A code of the option list allot_status. */
  status: number
}

declare module '../firm.ts' {
  interface Firm {
    receivedPayments: ReceivedPayment[]
  }
}

const seed: Seed = {
  /** Larger fees come in two instalments. */
  receivedPayments: ({ cases, clients }) =>
    cases
      .filter(({ status }) => !notAccepted.includes(status))
      .flatMap((each) => {
        const payer = clients.find(({ id }) => id === each.client_ids[0])!.name
        const parts = each.amount > 50_000 ? [0.6, 0.4] : [1]
        const age = dayjs().diff(each.accept_time, 'day')
        return parts.map((part, index) => ({
          project_id: each.id,
          payer,
          amount: each.amount * part,
          time: dayjs()
            .subtract(Math.round(age / (index * 3 + 1)), 'day')
            .format('YYYY-MM-DD'),
          status: each.end_case_time ? 3 : index ? 1 : (each.id % 3) + 1,
        }))
      })
      .map((payment, index) => ({ id: 5301 + index, ...payment })),
}
export default seed
