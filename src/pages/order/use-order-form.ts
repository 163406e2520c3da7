/*
 * Suits a page whose form is finished by one submission: the order and the action are fixed at
 * setup, and the page hands only the request to `send`.
 */
import type { Ref } from 'vue'
import type { OrderAction } from '@/api/order-record'
import type { ApiCallResult } from '@/api/request'
import { $navigateBack } from '@/utils/navigator'
import type { PageToast } from '@/utils/page-toast'
import { useOrderStep } from './use-order-step'

/** A form that one action on an order completes. */
export function useOrderForm(
  toast: Readonly<Ref<PageToast | null>>,
  order_id: number | string,
  action: OrderAction,
) {
  // Closing this toast leaves the page too.
  const { submitting, step } = useOrderStep(toast, () =>
    toast.value?.open({ content: '上次提交的内容已保存，无需重复提交', onClose: $navigateBack }),
  )

  const send = (call: () => Promise<ApiCallResult>) => step(order_id, action, call, { leaves: '提交成功' })

  return { submitting, send }
}
