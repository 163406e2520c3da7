import { ownRows, rowOf, type Calls } from '../area.ts'
import { accountOf, checkTradePassword } from '../credentials.ts'
import { leaderOf } from '../organisation.ts'

const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0)

export const calls: Calls = {
  '/api/financial/wallet/mine'(_, { firm, me }) {
    const branchList = ownRows(firm.wallets, me).map(({ branch_id, total, frozen }, index) => ({
      branch_id,
      branch_name: rowOf(firm.branches, branch_id).name,
      total_money: total,
      freeze_total_money: frozen,
      current_branch: index === 0,
    }))
    const total_money = sum(branchList.map((branch) => branch.total_money))
    const freeze_total_money = sum(branchList.map((branch) => branch.freeze_total_money))
    return {
      total_money,
      freeze_total_money,
      all_money: total_money,
      all_freeze_money: freeze_total_money,
      branchList,
    }
  },
  '/api/financial/wallet/check_transaction_pass': ({ password }, { firm, me }) =>
    checkTradePassword(accountOf(firm, me.mobile), password),
  '/api/financial/wallet/user_depart_leader': (_, { firm, me }) =>
    firm.departments.filter(({ id }) => leaderOf(firm, id) === me).map(({ id, name }) => ({ id, name })),
}
