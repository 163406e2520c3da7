/*
 * Reads wallets for display: balances, the flow of movements, single movements and frozen parts;
 * it also checks the trade password. Handlers open the wallet or movement for the calling person,
 * filter and sort what it holds, and pass the result through flowRow or frozenRow. A wallet that
 * does not exist reads as zeros or an empty page. The calls here change no wallet, so lists are
 * sorted and reversed as copies.
 */
import dayjs from 'dayjs'
import type { Balance, WalletData } from '../../src/api/financial.ts'
import {
  WATER_TYPE_ENUM,
  type FrozenRecord,
  type WalletFlowDetail,
  type WalletFlowRecord,
} from '../../src/api/wallet-record.ts'
import { sum, toCent } from '../../src/utils/money.ts'
import { refuse } from '../answer.ts'
import { hideMiddle, listOf, paged, rowOf, searched, timeText, type Calls, type Handler } from '../area.ts'
import { optionName } from '../rules/cases.ts'
import { accountOf, checkTradePassword } from '../rules/credentials.ts'
import type { Firm } from '../firm.ts'
import { branchOf } from '../rules/organisation.ts'
import { withdrawalStatus } from '../rules/wallet-payments.ts'
import type { FrozenPart, Movement, Wallet } from '../records/wallets.ts'
import { frozenIn, ledDepartments, numberOf, openMovement, openWallet, ownWallets } from '../rules/wallets.ts'

/**
 * Indexed by the number from withdrawalStatus: 1 is 已申请 and 3 is 已到账. The empty first place keeps
 * the numbers aligned.
 */
const withdrawalStates = ['', '已申请', '处理中', '已到账']

/**
 * Withdrawals pass through several states; every other type is shown as finished.
 */
function flowRow(firm: Firm, movement: Movement): WalletFlowRecord {
  const { id, type, money, after_money, time } = movement
  const isWithdrawal = type === WATER_TYPE_ENUM.TYPE_WITHDRAW
  return {
    id,
    type,
    type_text: optionName(firm, 'wallet_flow_type', type),
    status_text: isWithdrawal ? withdrawalStates[withdrawalStatus(movement)] : '已完成',
    create_time_text: timeText(time),
    money,
    after_money,
  }
}

/**
 * A holder is a person or a department under one kind of id. People are searched first, so a
 * shared id would show the person. An unknown holder gives an empty name.
 */
function nameOf({ people, departments }: Firm, holder: number) {
  const person = people.find(({ id }) => id === holder)
  return person
    ? `${person.name} ${hideMiddle(person.mobile)}`
    : (departments.find(({ id }) => id === holder)?.name ?? '')
}

/**
 * Serves all the detail calls except that of withdrawals, as their answers share one shape.
 */
const flowDetail: Handler<WalletFlowDetail, { id?: unknown }> = ({ id }, { firm, me }) => {
  const movement = openMovement(firm, me, id)
  const { time, remark, project_id, other_id } = movement
  const day = dayjs.unix(time)
  // A movement need not belong to a case; without one, project is null.
  const project = firm.cases.find((each) => each.id === project_id)
  return {
    ...flowRow(firm, movement),
    no: numberOf(movement),
    received_date_text: day.format('YYYY-MM-DD'),
    pay_time: timeText(time),
    remark,
    in: nameOf(firm, other_id),
    project: project ? { id: project.id, name: project.name, register_time: project.register_time } : null,
  }
}

/**
 * The next part to be released is an even share: 1200 over 4 months gives 300, passed through
 * toCent.
 */
function frozenRow(firm: Firm, { id, project_id, type, money, month, next_date }: FrozenPart): FrozenRecord {
  const { name, number, category_id } = rowOf(firm.cases, project_id)
  return {
    id,
    project_id,
    project_name: name,
    category_name: optionName(firm, 'case_type', category_id),
    number,
    type,
    money,
    month,
    next_money: toCent(money / month),
    next_unfreeze_date: next_date,
  }
}

/** What a wallet held when the year began. */
const formerYears = ({ movements }: Wallet) =>
  movements.findLast(({ time }) => time < dayjs().startOf('year').unix())?.after_money ?? 0

/**
 * Without a start, every time passes, whatever the end is. Comparing whole days includes both
 * ends, so a movement late on the last day still counts.
 */
const isIn = (time: number, [from, to]: unknown[]) => {
  const day = dayjs.unix(time).format('YYYY-MM-DD')
  return !from || (day >= String(from) && day <= String(to))
}

export const calls: Calls = {
  '/api/financial/wallet/mine'(_, { firm, me }): WalletData {
    // Marks which of the wallets belongs to the branch the caller works in now.
    const branch = branchOf(firm, me.department_id).id
    const branchList = ownWallets(firm, me).map((wallet) => ({
      branch_id: wallet.branch_id,
      branch_name: rowOf(firm.branches, wallet.branch_id).name,
      total_money: wallet.total,
      freeze_total_money: frozenIn(wallet),
      current_branch: wallet.branch_id === branch,
    }))
    const total_money = sum(branchList.map((each) => each.total_money))
    const freeze_total_money = sum(branchList.map((each) => each.freeze_total_money))
    // The all_ fields repeat the sums over the caller's branches.
    return {
      total_money,
      freeze_total_money,
      all_money: total_money,
      all_freeze_money: freeze_total_money,
      branchList,
    }
  },
  '/api/financial/wallet/depart'({ depart_id }, { firm, me }): Balance {
    // A missing, empty or zero department is refused before any wallet is opened.
    const wallet = openWallet(firm, me, depart_id || refuse('请选择部门'), '')
    const total = wallet?.total ?? 0
    // Here freeze_total_money holds the balance from before this year, unlike in the call for
    // one's own wallets; the frozen money is in all_freeze_money. formerYears takes the last
    // movement before January, so movements must be in order of time.
    return {
      total_money: total,
      all_money: total,
      all_freeze_money: wallet ? frozenIn(wallet) : 0,
      freeze_total_money: wallet ? formerYears(wallet) : 0,
    }
  },
  '/api/financial/wallet/user_depart_leader': (_, { firm, me }) =>
    ledDepartments(firm, me).map(({ id, name }) => ({ id, name })),

  '/api/financial/wallet/option': (_, { firm }) => ({ all_user_type: firm.options.wallet_flow_type }),
  '/api/financial/wallet/water'(body, { firm, me }) {
    const movements = openWallet(firm, me, body.depart_id, body.branch_id)?.movements ?? []
    // A type of 0 or none leaves all types in.
    const found = movements
      .filter(({ type }) => !body.type || type === Number(body.type))
      .filter(({ time }) => isIn(time, listOf(body.start_end_time)))
    // Movements are kept oldest first and shown newest first.
    return paged(found.toReversed(), body, (movement) => flowRow(firm, movement))
  },
  '/api/financial/wallet/freeze_depart_list'(body, { firm, me }) {
    const parts = openWallet(firm, me, body.department_id, body.branch_id)?.frozen ?? []
    // The text may match the case's name, its number or the name of anyone on its team.
    const found = searched(parts, body.search, ({ project_id }) => {
      const { name, number, team } = rowOf(firm.cases, project_id)
      return [name, number, ...team.map(({ admin_id }) => rowOf(firm.people, admin_id).name)]
    })
    // 1 sorts the earliest release first and -1 the latest. Without a value the factor is NaN,
    // which sorting treats as equal, so the stored order stays.
    const direction = Number(body.next_unfreeze_date_sort)
    const sorted = found.toSorted((one, other) => direction * one.next_date.localeCompare(other.next_date))
    return paged(sorted, body, (part) => frozenRow(firm, part))
  },

  '/api/financial/wallet/detail_case': flowDetail,
  '/api/financial/wallet/detail_transfer': flowDetail,
  '/api/financial/wallet/detail_refund': flowDetail,
  '/api/financial/wallet/detail_tax': flowDetail,
  '/api/financial/wallet/detail_social': flowDetail,
  '/api/financial/wallet/detail_salary_deduction': flowDetail,
  '/api/financial/wallet/detail_salary': flowDetail,

  '/api/financial/wallet/check_transaction_pass': ({ password }, { firm, me }) =>
    checkTradePassword(accountOf(firm, me.mobile), password),
}
