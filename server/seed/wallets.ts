/*
 * Fills the wallets of people and departments by replaying bookings. Shares of allotted payments,
 * paid salaries, some rare kinds and transfers are gathered first; the withdrawals are worked out
 * from these, and then everything is booked in order of time. Only when the movements exist can a
 * part of the case income be frozen. Money that comes in is positive, money that goes out
 * negative.
 */
import dayjs from 'dayjs'
import { WATER_TYPE_ENUM } from '../../src/api/wallet-record.ts'
import type { Firm, Seed } from '../firm.ts'
import { allotStatus } from '../records/received-payments.ts'
import type { Wallet } from '../records/wallets.ts'
import { branchOf } from '../rules/organisation.ts'
import { salaryRecord } from '../rules/salaries.ts'
import { book, shareBookings, type Booking } from '../rules/wallets.ts'

type Dated = Booking & { time: number }

/** One of each kind that nothing else here brings. */
const rare: [type: keyof typeof WATER_TYPE_ENUM, money: number, days: number, remark: string][] = [
  ['TYPE_REIMBURSE', 1286.5, 16, '宁波开庭差旅费'],
  ['TYPE_ADDED_TAX', -986.32, 34, '开具专用发票'],
  ['TYPE_LAWFIRM_TC', -2400, 36, '上季度公共成本'],
  ['TYPE_TAX_ADJUST', 318.75, 38, '上年度汇算清缴'],
  ['TYPE_CASE_REIMBURSE', -860, 19, '工程造价鉴定材料复印费'],
  ['TYPE_CASE_PURCHASE', -199, 23, '民法典释义丛书'],
  ['SALARY_DEDUCTION_ITEMS', 300, 12, '高温补贴'],
]

/**
 * Cuts off minutes and seconds, so bookings for the same day and hour have equal times.
 */
const seconds = (daysAgo: number, hour: number) =>
  dayjs().subtract(daysAgo, 'day').hour(hour).startOf('hour').unix()

/** What everybody got on the tenth of a month for the one before, and what was kept back of it. */
function salaries(firm: Firm): Dated[] {
  // Unpaid months are skipped, as no money has moved for them.
  return firm.salaries
    .filter(({ is_paid }) => is_paid)
    .flatMap((salary) => {
      const { gross_wage, person_social_security, tax } = salaryRecord(firm, salary)
      const month = dayjs(salary.month)
      // The salary of 2025-12 is thus booked on 10 January 2026 at 10:00.
      const booking = {
        holder_id: salary.person_id,
        branch_id: branchOf(firm, salary.department_id).id,
        time: month.add(1, 'month').date(10).hour(10).unix(),
        remark: `${month.format('YYYY年M月')}工资`,
      }
      // One salary makes three movements, the gross wage in and the two deductions out, so that
      // their sum is what the person really gets.
      return [
        { ...booking, type: WATER_TYPE_ENUM.SALARY, money: gross_wage },
        { ...booking, type: WATER_TYPE_ENUM.TYPE_SOCIAL, money: -person_social_security },
        { ...booking, type: WATER_TYPE_ENUM.TYPE_INCOME_TAX, money: -tax },
      ]
    })
}

const transfers: [from: number, to: number, money: number, days: number, remark: string][] = [
  [1001, 1009, 650, 8, '代垫的鉴定费'],
  [1007, 1001, 3200, 21, '工程案件的协助'],
  [102, 111, 18600, 33, '合办研讨会的分摊'],
]

function others(firm: Firm): Dated[] {
  // A holder that is not found among the people is taken for a department, and its own id leads to
  // the branch: 1001 is looked up as a person, 102 as a department.
  const walletOf = (holder_id: number) => {
    const person = firm.people.find(({ id }) => id === holder_id)
    return { holder_id, branch_id: branchOf(firm, person?.department_id ?? holder_id).id }
  }
  const { TYPE_TRANSFER_IN, TYPE_TRANSFER_OUT } = WATER_TYPE_ENUM
  return [
    ...rare.map(([type, money, days, remark]) => ({
      ...walletOf(1001),
      type: WATER_TYPE_ENUM[type],
      money,
      time: seconds(days, 11),
      remark,
    })),
    ...transfers.flatMap(([from, to, money, days, remark]) => {
      // Both sides share the time and the remark, and each names the other as `other_id`, so the
      // two movements of a transfer match and add up to zero.
      const transfer = { time: seconds(days, 15), remark }
      return [
        { ...walletOf(from), ...transfer, type: TYPE_TRANSFER_OUT, money: -money, other_id: to },
        { ...walletOf(to), ...transfer, type: TYPE_TRANSFER_IN, money, other_id: from },
      ]
    }),
  ]
}

/** Sixty days ago everybody took out most of what he had by then. */
function withdrawals(firm: Firm, bookings: Dated[]): Dated[] {
  const time = seconds(60, 9)
  return firm.people.flatMap(({ id: holder_id, department_id }) => {
    const { id: branch_id } = branchOf(firm, department_id)
    // Counts one holder in one branch and only what was booked before the withdrawal, so that
    // nobody takes out later income.
    const total = bookings
      .filter((each) => each.holder_id === holder_id && each.branch_id === branch_id && each.time < time)
      .reduce((sum, { money }) => sum + money, 0)
    // Four fifths, rounded down to whole thousands: 12,345 gives 9,876 and so -9000. A total from
    // 0 to below 1250 gives zero, and then no withdrawal is booked.
    const money = -Math.floor((total * 0.8) / 1000) * 1000
    return money ? { holder_id, branch_id, time, type: WATER_TYPE_ENUM.TYPE_WITHDRAW, money } : []
  })
}

/** Lead lawyers and departments get a tenth of their income from a case when it is archived, or in parts while it runs. */
function freeze(firm: Firm, wallets: Wallet[]) {
  // Runs on across the wallets, so that no two frozen sums share an id.
  let id = 1
  for (const wallet of wallets) {
    for (const { type, money, project_id } of wallet.movements) {
      const each = firm.cases.find((one) => one.id === project_id)
      // The first of the team counts as the lead lawyer. A holder who appears later in the team is
      // passed over, while a department isn't in the team and so stays in.
      const isHeld = each && !each.team.slice(1).some(({ admin_id }) => admin_id === wallet.holder_id)
      if (type !== WATER_TYPE_ENUM.TYPE_CASE_INCOME || !isHeld || each.archive_time) continue
      const isOver = !!each.end_case_time
      // A tenth, rounded to cents: 1234.56 gives 123.46. Cases that have ended get type 1, running
      // ones type 2. The next date is 1 to 28 days ahead, depending on the case's id.
      wallet.frozen.push({
        id: id++,
        project_id,
        type: isOver ? 1 : 2,
        money: Math.round(money * 10) / 100,
        month: isOver ? 1 : 3,
        next_date: dayjs()
          .add(1 + (project_id % 28), 'day')
          .format('YYYY-MM-DD'),
      })
    }
  }
}

const seed: Seed = {
  wallets(firm) {
    const income = firm.receivedPayments
      .filter(({ status }) => status === allotStatus.allotted)
      .flatMap((payment) => {
        // The time of day is set to 14:00 whatever the payment says, which places income after a
        // salary booked on the same day.
        const time = dayjs(payment.time).hour(14).unix()
        return shareBookings(firm, payment).map((booking) => ({ ...booking, time }))
      })
    const bookings = [...income, ...salaries(firm), ...others(firm)]
    const wallets: Wallet[] = []
    // Sorting merges the sources into one history. Equal times keep their order, so a gross wage
    // is booked before its deductions.
    for (const booking of [...bookings, ...withdrawals(firm, bookings)].sort(
      (one, other) => one.time - other.time,
    ))
      book(wallets, booking)
    freeze(firm, wallets)
    return wallets
  },
}
export default seed
