import dayjs from 'dayjs'
import type { Firm, Seed } from '../firm.ts'
import { notAccepted, type Case } from './cases.ts'

/** What a person or a department gets of a payment; `rate` is a percentage of it. */
export interface PaymentShare {
  relate_id: number
  rate: number
  amount: number
}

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
  /** Empty until it is shared out. */
  shares: PaymentShare[]
}

declare module '../firm.ts' {
  interface Firm {
    receivedPayments: ReceivedPayment[]
  }
}

const open = 1

/** Larger fees come in two instalments. */
export const instalmentsOf = ({ amount }: Pick<Case, 'amount'>) =>
  (amount > 70_000 ? [60, 40] : [100]).map((percent) => (amount * percent) / 100)

/** The department gets a fifth, everybody beside the lead lawyer a tenth, and the lead the rest. */
function sharesOf({ people }: Firm, { team }: Case, amount: number): PaymentShare[] {
  const [lead, ...others] = team.map(({ admin_id }) => admin_id)
  const { department_id } = people.find(({ id }) => id === lead)!
  const rates = [80 - 10 * others.length, ...others.map(() => 10), 20]
  return [lead, ...others, department_id].map((relate_id, index) => ({
    relate_id,
    rate: rates[index],
    amount: (amount * rates[index]) / 100,
  }))
}

const seed: Seed = {
  /** A fifth is still owed until the fee is cleared. */
  receivedPayments: (firm) =>
    firm.cases
      .filter(({ status }) => !notAccepted.includes(status))
      .flatMap((each) => {
        const payer = firm.clients.find(({ id }) => id === each.client_ids[0])!.name
        const age = dayjs().diff(each.accept_time, 'day')
        return instalmentsOf(each).map((due, index) => {
          const amount = each.is_cleared ? due : (due * 80) / 100
          const status = each.end_case_time ? 3 : index ? open : 3 - (each.id % 3)
          return {
            project_id: each.id,
            payer,
            amount,
            time: dayjs()
              .subtract(Math.round(age / (index * 3 + 1)), 'day')
              .format('YYYY-MM-DD'),
            status,
            shares: status === open ? [] : sharesOf(firm, each, amount),
          }
        })
      })
      .map((payment, index) => ({ id: 5301 + index, ...payment })),
}
export default seed
