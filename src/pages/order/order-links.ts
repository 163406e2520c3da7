/*
 * Builds the URLs of pages that concern an order and navigates to them. registerCase goes through
 * openCaseForm and marks the new case as coming from an order.
 */
import type { Id } from '@/api/base'
import { pageUrl, type ParamsOf } from '@/platform/pages'
import type { PageParams } from '@/platform/pages/params'
import { $navigateTo } from '@/utils/navigator'

interface OrderParams {
  order_id: Id
}
/**
 * Keeps a path if an order_id alone satisfies its parameters; the others become never and drop out
 * of the union.
 */
type OrderPage = {
  [Path in keyof PageParams]: OrderParams extends PageParams[Path] ? Path : never
}[keyof PageParams]

export const openOrderPage = (path: OrderPage, order_id: Id) =>
  $navigateTo({ url: pageUrl(path, { order_id } as ParamsOf<OrderPage>) })

/** The form of an order's case: of a new one, unless it is told which. */
export const openCaseForm = (params: ParamsOf<'/pages/case/form/case-form'>) =>
  $navigateTo({ url: pageUrl('/pages/case/form/case-form', params) })

export const registerCase = (order_id: number | string, user: { id: number }) =>
  openCaseForm({ fromOrder: true, order_id: Number(order_id), user_id: user.id })
