import type { Price } from '@/api/service'
import { pageUrl } from '@/platform/pages'
import { ENTRUST_TYPE_ENUM, PAY_MODE_TYPE_ENUM } from '@/api/case-enums'
import { $navigateTo } from '@/utils/navigator'

interface NewOrder {
  /** The client. */
  user_id: number
  /** The product and the variant of it; 0 where it has none. */
  service_id: number
  item_id: number
  price: Price | null
  category_id: number
}

/** Opens the case form, which registers the order together with its case. */
export const openOrderForm = (order: NewOrder) =>
  $navigateTo({
    url: pageUrl('/pages/case/form/case-form', {
      ...order,
      fromOrder: true,
      pay_mode_type: PAY_MODE_TYPE_ENUM.Online,
      bid_type: ENTRUST_TYPE_ENUM.Entrust,
    }),
  })
