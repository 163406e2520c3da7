/*
 * Holds the starting values and required fields of the form that follows up a work order. It opens
 * as solved, with a visit in person.
 */
import type { FollowForm } from '@/api/work-order-record'
import type { FormRules } from '@/utils/form-validator'

export const Solved = 2

/** The method for which the client needs an address. */
export const InPerson = 2

/**
 * Builds new nested objects at each call, so no two forms share them.
 */
export const emptyForm = (): FollowForm => ({
  solve_status: Solved,
  content: '',
  result: { method: InPerson, expect_date: '', lawyer_name: '', lawyer_id: '', mobile: '', address: '' },
  notice: { is_notice: 1, content: { type: '', result: '' }, contact: [''] },
})

export const rules: FormRules = {
  content: { required: true, message: '跟进内容不能为空' },
  'result.expect_date': { required: true, message: '请选择咨询时间' },
  'result.lawyer_name': { required: true, message: '请选择或输入接待人' },
  'result.mobile': { required: true, message: '请输入联系电话' },
}
