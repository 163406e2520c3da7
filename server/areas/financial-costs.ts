import type { Calls } from '../area.ts'

export const calls: Calls = {
  '/api/financial/income_and_pay/get_cost_purpose_option': (_, { firm }) => firm.costPurposes,
  /** Only a department with a wallet can bear what a claim costs. */
  '/api/financial/wallet/all_wallet_depart': (_, { firm, me }) =>
    firm.departments
      .filter(({ lawfirm_id }) => lawfirm_id === me.lawfirm_id)
      .filter(({ id }) => firm.wallets.some(({ holder_id }) => holder_id === id))
      .map(({ id, name }) => ({ id, name })),
}
