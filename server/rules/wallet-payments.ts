/*
 * Takes money out of wallets, either as a withdrawal or as transfers to colleagues. A request's
 * amount is validated, the paying wallet is opened, the free balance and then the trade password
 * are checked, and only after that does book write movements. Outgoing money is booked as a
 * negative amount. A scheduled withdrawal is only noted on the wallet here and is booked later,
 * when the wallet is next opened or moved.
 */
import dayjs from 'dayjs'
import { WATER_TYPE_ENUM, type TransferShare } from '../../src/api/wallet-record.ts'
import { sum, toCent } from '../../src/utils/money.ts'
import { refuse } from '../answer.ts'
import { records, type SentTo } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { Person } from '../records/people.ts'
import type { Movement, Wallet } from '../records/wallets.ts'
import { accountOf, checkTradePassword } from './credentials.ts'
import { branchOf, colleagueOf } from './organisation.ts'
import { book, freeIn, nextWithdrawal, openWallet } from './wallets.ts'

/** What was asked for until the fourth of a month is paid on the tenth, the rest a month later. */
function payDay(time: number): dayjs.Dayjs {
  const asked = dayjs.unix(time)
  // Asked on 4 May gives 10 May, on 5 May gives 10 June. Adding a month to 31 January stops at the
  // end of February, so setting the day afterwards still lands in the right month.
  return asked
    .add(asked.date() > 4 ? 1 : 0, 'month')
    .date(10)
    .startOf('day')
}

/** 1 asked for, 2 being paid out from the next day on, 3 arrived. */
export function withdrawalStatus({ time }: Movement): number {
  if (!dayjs().isBefore(payDay(time))) return 3
  return dayjs().isSame(dayjs.unix(time), 'day') ? 1 : 2
}

function amountOf(value: unknown): number {
  const amount = Number(value)
  // Negating the comparison also refuses NaN, which a missing value or plain text turns into.
  if (!(amount > 0)) refuse('请输入有效的金额')
  return toCent(amount) === amount ? amount : refuse('金额最多两位小数')
}

/** Both kinds of payment are made under the trade password, from what is free. */
function checkPayment(firm: Firm, me: Person, wallet: Wallet | undefined, total: number, password: unknown) {
  // A missing wallet has nothing free, and total is above zero, so this line refuses it too. The
  // assertion at the end relies on that.
  if (total > freeIn(wallet)) refuse('可用余额不足')
  const { check, title } = checkTradePassword(accountOf(firm, me.mobile), password)
  if (!check) refuse(title!)
  return wallet!
}

export function withdraw(
  firm: Firm,
  me: Person,
  { money, branch_id, password }: SentTo<'/api/financial/wallet/withdraw'>,
): Movement {
  const amount = amountOf(money)
  // Opening an own wallet first books any scheduled withdrawal that has fallen due, so the free
  // amount is measured after it.
  const wallet = checkPayment(firm, me, openWallet(firm, me, 0, branch_id), amount, password)
  const { holder_id, branch_id: branch } = wallet
  return book(firm.wallets, {
    holder_id,
    branch_id: branch,
    type: WATER_TYPE_ENUM.TYPE_WITHDRAW,
    money: -amount,
  })
}

/** Has money taken out at the end of each month, or ends that. */
export function scheduleWithdrawal(
  firm: Firm,
  me: Person,
  { branch_id, is_auto, is_all, money }: SentTo<'/api/financial/wallet/set_auto_allot'>,
) {
  const wallet = openWallet(firm, me, 0, branch_id) ?? refuse('您在该分所没有钱包')
  if (Number(is_auto) !== 2) return void delete wallet.withdrawal
  // A stored 0 stands for everything that is free, because takeDue reads it as no upper limit.
  wallet.withdrawal = {
    money: Number(is_all) === 2 ? amountOf(money) : 0,
    next: nextWithdrawal(dayjs().unix()),
  }
}

/** Whose wallet a transfer is paid from: 2 says a department's, everything else the own one. */
export const payingWallet = (
  firm: Firm,
  me: Person,
  {
    operate,
    depart_id,
    branch_id,
  }: SentTo<'/api/financial/wallet/transfer' | '/api/financial/wallet/transfer_form'>,
) => openWallet(firm, me, Number(operate) === 2 ? (depart_id ?? refuse('请选择部门')) : 0, branch_id)

export function transfer(firm: Firm, me: Person, body: SentTo<'/api/financial/wallet/transfer'>): Movement[] {
  const payments = records<TransferShare>(body.admin).map(({ id, money }) => ({
    person: colleagueOf(firm, me, id),
    amount: amountOf(money),
  }))
  if (!payments.length) refuse('请选择转账人员')
  const total = sum(payments.map(({ amount }) => amount))
  const source = payingWallet(firm, me, body)
  // Only the own wallet is barred from paying its holder; a department's wallet may pay the person
  // who leads it.
  if (source?.holder_id === me.id && payments.some(({ person }) => person === me)) refuse('不能转账给自己')
  const { holder_id, branch_id } = checkPayment(firm, me, source, total, body.password)
  const remark = String(body.remark ?? '')
  // All amounts and the total have been checked by now. Each share gets two movements that name
  // each other's holder in other_id, and the payer's side is the one returned.
  return payments.map(({ person, amount }) => {
    const { TYPE_TRANSFER_IN, TYPE_TRANSFER_OUT } = WATER_TYPE_ENUM
    book(firm.wallets, {
      holder_id: person.id,
      branch_id: branchOf(firm, person.department_id).id,
      type: TYPE_TRANSFER_IN,
      money: amount,
      remark,
      other_id: holder_id,
    })
    return book(firm.wallets, {
      holder_id,
      branch_id,
      type: TYPE_TRANSFER_OUT,
      money: -amount,
      remark,
      other_id: person.id,
    })
  })
}
