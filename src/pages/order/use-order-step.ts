/*
 * Joins a submission to a look at the order itself. `step` notes what is being sent, and the
 * order's `button_option` tells whether that action is still open.
 */
import type { Ref } from 'vue'
import { $api } from '@/api'
import type { OrderAction } from '@/api/order-record'
import type { ApiCallResult } from '@/api/request'
import { useLostAnswer } from '@/utils/mixins/use-lost-answer'
import type { SubmissionOptions } from '@/utils/mixins/use-submission'
import type { StepToast } from '@/utils/page-toast'

/** Sends what an order allows. After a lost answer, only what it still allows goes out again. */
export function useOrderStep(toast: Readonly<Ref<StepToast | null>>, arrived: () => unknown) {
  // Set by `step` before it sends, so `look` and `hasArrived` read the latest order and action.
  let asked: { order_id: number | string; action: OrderAction }
  const { submitting, send } = useLostAnswer(toast, {
    look: () => $api.order.info({ order_id: asked.order_id, form_get_order: 1 }),
    hasArrived: ({ button_option }) => !button_option[asked.action],
  })

  function step<T>(
    order_id: number | string,
    action: OrderAction,
    call: () => Promise<ApiCallResult<T>>,
    options: SubmissionOptions<T> = {},
  ) {
    asked = { order_id, action }
    // `options` is spread last, so an `arrived` in it would replace the shared one.
    return send(call, { arrived, ...options })
  }

  return { submitting, step }
}
