import { computed, shallowRef } from 'vue'
import { $api } from '@/api'
import type { ChangeApplyData, RefundFigures } from '@/api/case-changes-record'
import type { FeeSectionData } from '@/api/case-form-record'
import { answerOf } from '@/api/request'
import { loadFailure } from '@/utils/mixins/use-loaded'
import { figureRows, refundRows } from '../refund/refund-rows'

type Terms = Partial<FeeSectionData>

/** What the firm owes the client when the fee of a running case changes. */
export function useRefund() {
  /** The case as it stands. */
  const pageData = shallowRef<ChangeApplyData>()
  const terms = shallowRef<Terms>({})
  /** The server's answer about the newest terms, or why there is none. */
  const changeRefundData = shallowRef<RefundFigures | null>(null)
  const refusal = shallowRef<string>()
  let asking = Promise.resolve()
  let newest = 0

  const isChangePayType = computed(() => !!pageData.value && pageData.value.pay_type !== terms.value.pay_type)
  const rows = computed(() => {
    if (!pageData.value) return []
    if (!isChangePayType.value) return refundRows(pageData.value, terms.value)
    return changeRefundData.value ? figureRows(terms.value.pay_type, changeRefundData.value) : []
  })
  /** Another way of payment shows its figures even when nothing goes back. */
  const displayRefund = computed(() =>
    isChangePayType.value ? !!changeRefundData.value : rows.value.length > 0,
  )

  const failure = computed(() => (isChangePayType.value ? refusal.value : undefined))

  async function ask(next: Terms) {
    const own = ++newest
    const { id } = pageData.value!
    const { figures, reason } = await answerOf(
      $api.project.editChangeInfo({ id, pay_type: next.pay_type, ...next }),
    ).then(
      (answer) => ({ figures: answer, reason: undefined }),
      (error) => ({ figures: null, reason: loadFailure(error) }),
    )
    if (own !== newest) return
    changeRefundData.value = figures
    refusal.value = reason
  }

  function handleValueChange(next: Terms) {
    if (!pageData.value) return
    terms.value = next
    asking = ask(next)
  }

  function start(page: ChangeApplyData, compared: Terms) {
    pageData.value = page
    handleValueChange(compared)
  }

  /** Waits for the answer about the newest terms, and asks once more when there was none. */
  async function settled() {
    if (refusal.value) asking = ask(terms.value)
    let awaited
    do await (awaited = asking)
    while (awaited !== asking)
  }

  return {
    pageData,
    rows,
    displayRefund,
    changeRefundData,
    failure,
    start,
    handleValueChange,
    settled,
  }
}
