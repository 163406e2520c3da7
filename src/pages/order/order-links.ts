import { pageUrl } from '@/platform/pages'
import type { RoutePath } from '@/routes'
import { $navigateTo } from '@/utils/navigator'

export const openOrderPage = (path: RoutePath, order_id: number | string) =>
  $navigateTo({ url: pageUrl(path, { order_id }) })

/** The form of an order's case: of a new one, unless it is told which. */
export const openCaseForm = (params: object) =>
  $navigateTo({ url: pageUrl('/pages/case/form/case-form', params) })

export const registerCase = (order_id: number | string, user: { id: number }) =>
  openCaseForm({ fromOrder: true, order_id, user_id: user.id })
