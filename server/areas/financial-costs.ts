import type { Calls } from '../area.ts'

export const calls: Calls = {
  '/api/financial/income_and_pay/get_cost_purpose_option': (_, { firm }) => firm.costPurposes,
  '/api/financial/wallet/all_wallet_depart': (_, { firm, me }) =>
    firm.departments
      .filter(({ lawfirm_id }) => lawfirm_id === me.lawfirm_id)
      .map(({ id, name }) => ({ id, name })),
}
