import type { TreeOption } from '@/api/base'
import type { ChangeApplyData } from '@/api/case-changes-record'
import type { CaseEditInfo, OrderCaseInfo } from '@/api/case-form-record'
import type { Price } from '@/api/service'
import { treeFinder } from '@/utils/tree-finder'

/** What openers hand over; it decides what becomes of the case that is filled in. */
export interface CaseFormParams {
  /** A stored case to edit, or with `isChange` a running one to change. */
  editId?: number
  /** A refused registration that is submitted again, with its case. */
  approveId?: number
  projectId?: number
  /** Where a re-submission came from. */
  category?: unknown
  isChange?: boolean
  changeDataEmitName?: string
  approvePageData?: ChangeApplyData
  /** The change as it was filled in before. */
  editInfoData?: Partial<CaseEditInfo>
  /** That change needs a new contract. */
  touchesContract?: boolean
  /** The case belongs to a service order: to a stored one, or to one that is made with it. */
  fromOrder?: boolean
  order_id?: number
  user_id?: number
  service_id?: number
  item_id?: number
  price?: Price | null
  category_id?: number
  bid_type?: number
  pay_mode_type?: number
  fromPayment?: boolean
  payment_order_id?: number
  /** The opener gets the case under this name and makes the order itself. */
  emitName?: string
  fromOrderCaseData?: OrderCaseInfo
}

/** The case that is written over, if any. */
export const storedId = ({ editId, approveId, projectId }: CaseFormParams) =>
  editId ?? (approveId ? projectId : undefined)

export function pageTitle(
  { isChange, approveId, editId }: CaseFormParams,
  categories: TreeOption[] = [],
  category_id?: number | null,
): string {
  if (isChange) return '资料/合同变更'
  const label = treeFinder(categories, [category_id], { nodeKey: 'value' })[0]?.label
  if (editId) return label ? `编辑${label}业务` : '编辑'
  if (!label) return '业务申请'
  return approveId ? `${label}业务申请` : `创建${label}业务`
}
