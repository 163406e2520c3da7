/*
 * Puts a filled-in case into the words that approvals show. categoryName finds a category's label
 * in the tree, while feeOf turns the codes of the fee into texts, with the names of steps and
 * reference objects taken from the lists passed in. Both build new values and leave the record as
 * it is.
 */
import type { FeeInfo } from '@/api/approval-case-record'
import type { Option, TreeOption } from '@/api/base'
import { CHARGE_TYPE, RISK_TYPE_ENUM, TYPE_AND_PAY_TYPE } from '@/api/case-enums'
import type { CaseFormOptions, FilledCase } from '@/api/case-form-record'
import { treeFinder } from '@/utils/tree-finder'

export interface ConfirmParams {
  userId: number
  serviceId: number
  categoryId: number
  defaultInfo?: { id: number }
  price: number | string
  pic: string
  name: string
  specs_names?: string
  unit: string
  editId?: number
}

const { Disposable, Staging, TotalRisk, HalfRisk, Phase } = TYPE_AND_PAY_TYPE
const ways: Record<number, string> = {
  [Disposable]: '一次性',
  [Staging]: '分期',
  [TotalRisk]: '全风险',
  [HalfRisk]: '半风险',
  [Phase]: '按阶段',
}

export const categoryName = (categories: TreeOption[], category_id: number | null) =>
  treeFinder(categories, [category_id], { nodeKey: 'value' })[0]?.label

/** The fee as approvals tell it. */
export function feeOf(record: FilledCase, options: CaseFormOptions, steps: Option[]): FeeInfo {
  const { charge_type, pay_type, amount, receive_list, risk_type, risk_amount, refer_obj } = record
  // A charge type other than Quota, a missing one included, reads as 风险收费.
  const kind = charge_type === CHARGE_TYPE.Quota ? '定额收费' : '风险收费'
  const percentages = record.risk_percent_info ?? []
  // Quota with Disposable gives 定额收费/一次性; a pay_type without an entry in `ways` leaves nothing
  // after the slash. A band from 10 to 50 reads 10至50万元, and one from 50 whose max_value is 0 or
  // empty reads 50万元以上. A step that is not found gets an empty name.
  return {
    charge_type_text: `${kind}/${ways[pay_type ?? 0] ?? ''}`,
    risk_type_text: risk_type ? (risk_type === RISK_TYPE_ENUM.Solid ? '固定风险' : '比例风险') : '',
    pay_type: pay_type ?? undefined,
    amount,
    receive_list: receive_list?.map((item) => ({
      ...item,
      step_name: steps.find(({ code }) => code === item.step_id)?.name ?? '',
    })),
    risk_type: risk_type ?? undefined,
    risk_amount,
    refer_obj_text: options.refer_obj_list.find(({ code }) => code === Number(refer_obj))?.name,
    risk_percent_info: percentages.map(({ min_value, max_value, percent }) => ({
      risk_value_type_text: Number(max_value) ? `${min_value}至${max_value}万元` : `${min_value}万元以上`,
      percent,
    })),
  }
}
