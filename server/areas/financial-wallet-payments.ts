/*
 * Covers money leaving a wallet: the figures for the withdrawal and transfer forms, the payments
 * themselves and the details of a withdrawal. The wallet rules carry out each payment and return
 * movements, from which the answers are built. The bank card is the same fixed one for everybody.
 */
import dayjs from 'dayjs'
import { WATER_TYPE_ENUM } from '../../src/api/wallet-record.ts'
import { sum } from '../../src/utils/money.ts'
import { host } from '../answer.ts'
import { timeText, type Calls } from '../area.ts'
import {
  payingWallet,
  scheduleWithdrawal,
  transfer,
  withdraw,
  withdrawalStatus,
} from '../rules/wallet-payments.ts'
import { freeIn, frozenIn, numberOf, openMovement, openWallet } from '../rules/wallets.ts'
import type { Movement } from '../records/wallets.ts'

/**
 * Movement times are Unix seconds. Comparing by month includes the year, so the same month of last
 * year does not count.
 */
const isOfThisMonth = ({ type, time }: Movement) =>
  type === WATER_TYPE_ENUM.TYPE_WITHDRAW && dayjs.unix(time).isSame(dayjs(), 'month')

const card = { name: '中国工商银行', number: '6222 **** **** 4561' }

export const calls: Calls = {
  '/api/financial/wallet/withdraw_form'({ branch_id }, { firm, me }) {
    // There may be no wallet for the branch; the form then shows zeros instead of failing.
    const wallet = openWallet(firm, me, 0, branch_id)
    const taken = wallet?.movements.filter(isOfThisMonth) ?? []
    // Withdrawals are stored as negative money, so the sign is turned: -200 and -50 add up to 250.
    return {
      total_money: wallet?.total ?? 0,
      freeze_total_money: wallet ? frozenIn(wallet) : 0,
      amass_total_money: sum(taken.map(({ money }) => -money)),
    }
  },
  '/api/financial/wage_card/mine': () => ({
    bank: { name: card.name, logo: `${host}/mini/static/images/bank.png` },
    bank_account: card.number,
  }),
  '/api/financial/wallet/withdraw': (body, { firm, me }) => ({ id: withdraw(firm, me, body).id }),
  '/api/financial/wallet/detail_withdraw'({ id }, { firm, me }) {
    const movement = openMovement(firm, me, id)
    return {
      status: withdrawalStatus(movement),
      create_time_text: timeText(movement.time),
      wallet_type: 1,
      no: numberOf(movement),
      bank_name: card.name,
      bank_no: card.number,
    }
  },
  '/api/financial/wallet/set_auto_allot': (body, { firm, me }) => scheduleWithdrawal(firm, me, body),

  '/api/financial/wallet/transfer_form': (body, { firm, me }) => ({
    total: freeIn(payingWallet(firm, me, body)),
  }),
  '/api/financial/wallet/transfer'(body, { firm, me }) {
    const movements = transfer(firm, me, body)
    // One transfer can make several movements. The last one holds the balance after all of them,
    // and at least one must exist.
    const { id, time, after_money } = movements.at(-1)!
    // An id is given for a single movement; with three, no one id would stand for the whole
    // transfer.
    return {
      ...(movements.length === 1 && { id }),
      after_money,
      apply_time: timeText(time),
      received_date: timeText(time),
    }
  },
}
