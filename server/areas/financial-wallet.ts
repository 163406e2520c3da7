import { ownRows, rowOf, type Calls } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { Person } from '../seed/people.ts'

const sum = (amounts: number[]) => amounts.reduce((total, amount) => total + amount, 0)

/** A department's leader is its highest in rank, unless all are employees. */
const leaderOf = ({ people }: Firm, department: number): Person | undefined =>
  people
    .filter(({ department_id, duty_level }) => department_id === department && duty_level < 3)
    .sort((one, other) => one.duty_level - other.duty_level)[0]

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
  '/api/financial/wallet/user_depart_leader': (_, { firm, me }) =>
    firm.departments.filter(({ id }) => leaderOf(firm, id) === me).map(({ id, name }) => ({ id, name })),
}
