/*
 * Holds the starting values, the rules and one extra check for the form that opens a work order.
 * The rules look at fields one by one, while `momentFault` compares two of them.
 */
import type { WorkOrderForm } from '@/api/work-order-record'
import { validateRulePhone } from '@/utils/form-helper'
import type { FormRules } from '@/utils/form-validator'

/**
 * A new object at each call, nested booking included, so one form's input does not reach another.
 */
export const emptyForm = (): WorkOrderForm => ({
  lawfirm_id: '',
  priority: 1,
  type: 1,
  user_name: '',
  user_phone: '',
  user_id: '',
  content: '',
  member_id: '',
  complaint_object: '',
  order_id: '',
  expect_time_text: '',
  book: { method: '', username: '', mobile: '', expect_time: { date: '', type: '', detail: '' } },
})

/**
 * Dotted keys reach into the nested `book`. The phone has two rules, one for presence and one for
 * its form.
 */
export const rules: FormRules = {
  lawfirm_id: { required: true, message: '请选择平台' },
  user_name: { required: true, message: '请输入姓名' },
  user_phone: [{ required: true, message: '请输入手机号' }, { validator: validateRulePhone }],
  priority: { required: true, message: '请选择紧急程度' },
  type: { required: true, message: '请选择问题类型' },
  'book.method': { required: true, message: '请选择咨询方式' },
  'book.username': { required: true, message: '请输入姓名' },
  'book.mobile': { required: true, message: '请输入联系电话' },
  content: { required: true, message: '请输入内容' },
  complaint_object: { required: true, message: '请输入投诉对象' },
  member_id: { required: true, message: '请选择受理客服' },
}

/** A day and a time of day belong together. */
export function momentFault({ date, type }: WorkOrderForm['book']['expect_time']): string | undefined {
  if (type && !date) return '请选择年月日'
  // A date without a time of day is at fault, but both left empty pass.
  return date && !type ? '请选择时间' : undefined
}
