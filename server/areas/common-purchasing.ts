/*
 * Feeds the choices in purchasing forms. Consumables are the children of the first entry in
 * `firm.goods`, so that entry has to stay in front.
 */
import { openAdvances } from '../rules/advances.ts'
import type { Calls } from '../area.ts'

export const calls: Calls = {
  '/api/common/get_payout_list': (_, { firm, me }) => openAdvances(firm, me),
  '/api/common/get_purchase_plan_list': (_, { firm, me }) =>
    firm.purchasePlans.filter(({ lawfirm_id }) => lawfirm_id === me.lawfirm_id),
  '/api/common/get_consumable_list': (_, { firm }) => firm.goods[0].children,
  '/api/common/get_consumable_and_property_list': (_, { firm }) => firm.goods,
}
