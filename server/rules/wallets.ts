import dayjs from 'dayjs'
import { WATER_TYPE_ENUM } from '../../src/api/wallet-record.ts'
import { sum, toCent } from '../../src/utils/money.ts'
import { refuse } from '../answer.ts'
import { rowOf } from '../area.ts'
import type { Firm } from '../firm.ts'
import { branchOf, evermore, leaderOf } from './organisation.ts'
import type { Person } from '../records/people.ts'
import type { ReceivedPayment } from '../records/received-payments.ts'
import type { Movement, Wallet } from '../records/wallets.ts'
import { todosAbout } from './todos.ts'

/** What is to be booked, and in whose wallet. */
export type Booking = Pick<Wallet, 'holder_id' | 'branch_id'> &
  Pick<Movement, 'type' | 'money'> &
  Partial<Pick<Movement, 'time' | 'remark' | 'project_id' | 'other_id'>>

/** When money is next taken out by itself: late on the last day of a month. */
export function nextWithdrawal(now: number): number {
  const day = dayjs.unix(now)
  const lateIn = (month: dayjs.Dayjs) => month.endOf('month').subtract(4, 'hour').unix()
  return lateIn(day) > now ? lateIn(day) : lateIn(day.add(1, 'month'))
}

type Entry = Omit<Booking, 'holder_id' | 'branch_id'>

function enter(wallets: Wallet[], wallet: Wallet, entry: Entry): Movement {
  const money = toCent(entry.money)
  wallet.total = sum([wallet.total, money])
  const movement: Movement = {
    time: dayjs().unix(),
    remark: '',
    project_id: 0,
    other_id: 0,
    ...entry,
    id: 1 + wallets.reduce((count, { movements }) => count + movements.length, 0),
    money,
    after_money: wallet.total,
  }
  wallet.movements.push(movement)
  return movement
}

/** Takes out what was due by itself, before anybody looks into the wallet or it moves again. */
function takeDue(wallets: Wallet[], wallet: Wallet): Wallet {
  const { withdrawal } = wallet
  while (withdrawal && withdrawal.next <= dayjs().unix()) {
    const money = Math.min(withdrawal.money || Infinity, freeIn(wallet))
    const { TYPE_WITHDRAW: type } = WATER_TYPE_ENUM
    if (money) enter(wallets, wallet, { type, money: -money, time: withdrawal.next })
    withdrawal.next = nextWithdrawal(withdrawal.next)
  }
  return wallet
}

function walletOf(wallets: Wallet[], holder_id: number, branch_id: number): Wallet {
  const known = wallets.find((wallet) => wallet.holder_id === holder_id && wallet.branch_id === branch_id)
  if (known) return takeDue(wallets, known)
  const wallet: Wallet = { holder_id, branch_id, total: 0, movements: [], frozen: [] }
  wallets.push(wallet)
  return wallet
}

/** Moves money into a wallet or out of it. Nothing else changes a balance, so that it is the sum of its movements. */
export const book = (wallets: Wallet[], { holder_id, branch_id, ...entry }: Booking): Movement =>
  enter(wallets, walletOf(wallets, holder_id, branch_id), entry)

/** Takes what goes back to a client out of the wallets that his case has filled, whoever leads it by now. */
export function giveBack(wallets: Wallet[], booking: Booking) {
  const { holder_id, branch_id: _, ...entry } = booking
  const isOfCase = ({ project_id }: { project_id: number }) => project_id === entry.project_id
  let left = entry.money
  for (const wallet of wallets.filter((each) => each.holder_id === holder_id)) {
    const held = sum(wallet.movements.filter(isOfCase).map(({ money }) => money))
    const money = Math.max(left, -held)
    if (held <= 0 || !money) continue
    enter(wallets, takeDue(wallets, wallet), { ...entry, money })
    left = sum([left, -money])
    if (money === -held) wallet.frozen = wallet.frozen.filter((part) => !isOfCase(part))
  }
  if (left) book(wallets, { ...booking, money: left })
}

export const frozenIn = ({ frozen }: Wallet) => sum(frozen.map(({ money }) => money))

/** What may be taken out. */
export const freeIn = (wallet: Wallet | undefined) =>
  wallet ? Math.max(sum([wallet.total, -frozenIn(wallet)]), 0) : 0

/** The own wallets, that of the own branch first. */
export function ownWallets(firm: Firm, me: Person): Wallet[] {
  const { id } = branchOf(firm, me.department_id)
  return firm.wallets
    .filter(({ holder_id }) => holder_id === me.id)
    .map((wallet) => takeDue(firm.wallets, wallet))
    .toSorted((one, other) => Number(other.branch_id === id) - Number(one.branch_id === id))
}

export const toConfirmWages = 'todo_finance_wages'

/** Whoever has the wages of a department to confirm counts, too, if he leads it next, or nobody does. */
export const ledDepartments = (firm: Firm, me: Person) =>
  firm.departments.filter(
    (department) =>
      leaderOf(firm, department.id) === me ||
      ((leaderOf(firm, department.id, evermore) ?? me) === me &&
        todosAbout(firm, me, department, toConfirmWages).length > 0),
  )

export const ledDepartment = (firm: Firm, me: Person, department: unknown) =>
  ledDepartments(firm, me).find(({ id }) => id === Number(department)) ?? refuse('您无权查看该部门的钱包')

/** A department's wallet, or the own one in a branch. Lists ask before they know which, and are empty then. */
export function openWallet(firm: Firm, me: Person, department: unknown, branch: unknown): Wallet | undefined {
  if (!department) return ownWallets(firm, me).find(({ branch_id }) => branch_id === Number(branch))
  const { id } = ledDepartment(firm, me, department)
  return firm.wallets.find(({ holder_id }) => holder_id === id)
}

/** A movement in one of the wallets that somebody may open. */
export function openMovement(firm: Firm, me: Person, id: unknown): Movement {
  const holders = [me, ...ledDepartments(firm, me)].map((holder) => holder.id)
  const open = firm.wallets.filter(({ holder_id }) => holders.includes(holder_id))
  return rowOf(
    open.flatMap(({ movements }) => movements),
    id,
  )
}

export const numberOf = ({ id, time }: Movement) => `LS${dayjs.unix(time).format('YYYYMMDD')}${id}`

/** What the shares of a payment bring to the wallets, or take out of them when it is a refund. */
export function shareBookings(firm: Firm, payment: ReceivedPayment): Booking[] {
  const { team } = rowOf(firm.cases, payment.project_id)
  const { department_id: leading } = rowOf(firm.people, team[0].admin_id)
  const isDepartment = (wanted: number) => firm.departments.some(({ id }) => id === wanted)
  const { TYPE_CASE_INCOME, TYPE_REFUND } = WATER_TYPE_ENUM
  return payment.shares
    .filter(({ amount }) => amount)
    .map(({ relate_id, amount }) => ({
      holder_id: relate_id,
      // Whoever works on a case of another branch has a wallet there; a department has one alone.
      branch_id: branchOf(firm, isDepartment(relate_id) ? relate_id : leading).id,
      type: payment.amount < 0 ? TYPE_REFUND : TYPE_CASE_INCOME,
      money: amount,
      project_id: payment.project_id,
    }))
}
