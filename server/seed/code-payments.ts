/*
 * Seeds the payments that lawyer 1001 received through codes: a fixed set not yet linked to a
 * received payment, and one linked payment for each allotment status. The linked ones are copied
 * from the firm's received payments, so these and the cases have to be seeded earlier.
 */
import dayjs from 'dayjs'
import { ago } from '../day-time.ts'
import type { Firm, Seed } from '../firm.ts'
import { allotStatus } from '../records/received-payments.ts'

const payers: [name: string, mobile: string][] = [
  ['李望舒', '13911220001'],
  ['何其瑞', '13911220002'],
  ['林晚照', '13911220003'],
  ['朱明礼', '13911220004'],
  ['张若溪', '13911220005'],
]

/** By now nobody has taken these to a case. */
const open: [amount: number, project_type: number, hoursAgo: number][] = [
  [3000, 1, 5],
  [800.5, 0, 30],
  [12000, 2, 52],
  [500, 0, 98],
  [6800, 1, 150],
  [1500, 49, 220],
  [300, 0, 290],
  [2600, 1, 400],
  [980, 0, 520],
]

/** Of the fees of the lawyer's cases, one in each state came by a code. */
function related(firm: Firm) {
  // Counts a case as led by whoever stands first in its team.
  const isLed = (project_id: number) =>
    firm.cases.some(({ id, team }) => id === project_id && team[0].admin_id === 1001)
  // Each status needs a matching payment with a positive amount on a case led by 1001; if one is
  // missing, the destructuring throws.
  return Object.values(allotStatus).map((wanted) => {
    const { id, payer, amount, time } = firm.receivedPayments.find(
      ({ status, amount, project_id }) => status === wanted && amount > 0 && isLed(project_id),
    )!
    // Sets the hour alone and keeps any minutes. The link is dated 3600 seconds after the payment.
    const paid = dayjs(time).hour(10).unix()
    return { amount, payer, project_type: 0, time: paid, received_id: id, relate_time: paid + 3600 }
  })
}

const seed: Seed = {
  paymentCodes: () => [],
  codeObstacles: () =>
    new Map([
      [1002, 1],
      [1003, 2],
    ]),
  // Sorted from oldest to newest before numbering, so ids rise with time. The payment is spread
  // last: open ones keep their own mobile, and related ones, which have none, keep the one set
  // here.
  codePayments: (firm) =>
    [
      ...open.map(([amount, project_type, hoursAgo], index) => ({
        amount,
        payer: payers[index % payers.length][0],
        mobile: payers[index % payers.length][1],
        project_type,
        time: ago(hoursAgo, 'hour').unix(),
        received_id: 0,
        relate_time: 0,
      })),
      ...related(firm),
    ]
      .sort((one, other) => one.time - other.time)
      .map((payment, index) => ({
        id: 61_001 + index,
        lawyer_id: 1001,
        former_lawyer_id: 0,
        mobile: payers[index % payers.length][1],
        pay_type: index % 3 ? '微信支付' : '支付宝',
        ...payment,
      })),
}
export default seed
