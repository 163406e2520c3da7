/*
 * Supplies the cooperation form, blank or filled from a stored draft, and the rules that its
 * fields must meet. For a draft, the clients are reduced to their ids and the two dates are joined
 * into one range, leaving out a date that is empty.
 */
import type { CooperationDraft, CooperationEditInfo, CooperationForm } from '@/api/cooperation-record'
import { validateMoney } from '@/utils/form-helper'

/** Whose name stands where nobody is in charge. */
export const nobody = '-'

/**
 * Built anew on each call, so that no two forms share their arrays.
 */
export const emptyForm = (): CooperationForm => ({
  number: '',
  bid_type: 2,
  department_name: '',
  client_ids: [],
  name: '',
  digest: '',
  start_end_time: [],
  amount: '',
  contractor: '',
  admin_name: nobody,
  remark: '',
})

/** A change begins without a remark of its own. */
export const formOfDraft = ({
  start_time,
  renewal_time,
  ...draft
}: CooperationDraft): CooperationEditInfo => ({
  ...draft,
  id: draft.id!,
  client_ids: draft.client_list.map(({ id }) => id),
  start_end_time: [start_time, renewal_time].filter(Boolean),
  remark: '',
  contract_info: draft.contract,
})

const needed = (message: string) => ({ required: true, message })
/**
 * Two rules for one field: it must be filled in, and it needs at least 2 characters.
 */
const text = (name: string) => [needed(`请输入${name}`), { min: 2, message: `${name}至少输入2个字符` }]

export const rules = {
  client_ids: needed('请选择合作客户'),
  name: text('合作事项'),
  digest: text('合作具体内容'),
  start_end_time: needed('请选择起止时间'),
  amount: [needed('请输入合作费用'), { validator: validateMoney, fieldText: '合作费用' }],
  contractor: needed('请选择负责人'),
}
