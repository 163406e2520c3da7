/*
 * Describes the lists that pickers offer in applications for money and goods. Each one tells how
 * to load its entries, which field identifies an entry and which one names it; some add detail
 * lines, groups, a search hint or how many may be ticked. Loading is a function, so nothing is
 * requested until a list is needed, and the answer is unwrapped to a plain array.
 */
import { $api } from '@/api'
import type { CostPurpose, PrepaidItem, PurchasePlanItem, WalletDepartment } from '@/api/application-record'
import type { Option } from '@/api/base'
import { answerOf } from '@/api/request'
import type { PickList } from '@/components/list-sheet/pick-list'
import { yuan } from '@/utils/money'

/** The lists of the firm from which applications for money and goods pick. */

export const purposes: PickList<CostPurpose> = {
  title: '选择用途',
  load: () => answerOf($api.financial.getCostPurposeOptionFlat()),
  // A fee line keeps its purpose as text, so the name serves as the key here and not an id.
  keyOf: ({ name }) => name,
  nameOf: ({ name }) => name,
  search: '请搜索',
}

export const walletDepartments: PickList<WalletDepartment> = {
  title: '选择承担方式',
  load: () => answerOf($api.financial.getAllWalletDepart()),
  keyOf: ({ id }) => id,
  nameOf: ({ name }) => name,
}

export const storagePlaces: PickList<Option> = {
  title: '选择存放地',
  // The places are wrapped in an object, from which the list itself is taken.
  load: async () => (await answerOf($api.property.storage())).list,
  keyOf: ({ code }) => code,
  nameOf: ({ name }) => name,
}

export const purchasePlans: PickList<PurchasePlanItem> = {
  title: '选择采购计划',
  load: () => answerOf($api.common.getPurchasePlanList({ scene: 2 })),
  keyOf: ({ id }) => id,
  nameOf: ({ consumable_name }) => consumable_name,
  // Each pair is a label and its value; a plan without a unit shows a dash.
  linesOf: ({ consumable_name, num, unit_text }) => [
    ['采购物品：', consumable_name],
    ['采购数量：', num],
    ['计量单位：', unit_text || '-'],
  ],
  ticks: 'one',
}

export const openAdvances: PickList<PrepaidItem> = {
  title: '选择已预付',
  load: () => answerOf($api.common.getPayoutList()),
  keyOf: ({ id }) => id,
  nameOf: ({ admin_name }) => admin_name,
  // The sum shown is what is still open, which may be less than what was once advanced.
  linesOf: ({ admin_name, create_time, wait_deal_amount }) => [
    ['申请人:', admin_name],
    ['申请日期:', create_time],
    ['待核销金额:', yuan(wait_deal_amount)],
  ],
  ticks: 'several',
}

export const goods: PickList<Option & { group: string }> = {
  title: '选择采购物品',
  // The server sends groups with their goods inside. They are flattened into one list, and each
  // item takes the name of its group along, as groupOf could not tell it otherwise. Groups of two
  // and three goods give five entries; a group without goods disappears.
  async load() {
    const groups = await answerOf($api.common.getConsumableAndPropertyList())
    return groups.flatMap(({ name, children }) => children.map((item) => ({ ...item, group: name })))
  },
  keyOf: ({ code }) => code,
  nameOf: ({ name }) => name,
  search: '模糊搜索',
  groupOf: ({ group }) => group,
}

export const units: PickList<Option> = {
  title: '选择计量单位',
  // The answer holds options of several kinds by name, and the units are one of them.
  load: async () => (await answerOf($api.property.getOptionList())).unit,
  keyOf: ({ code }) => code,
  nameOf: ({ name }) => name,
  search: '请搜索',
}
