import { $api } from '@/api'
import type { CaseEditInfo, OrderCaseInfo } from '@/api/case-form-record'
import { answerOf } from '@/api/request'
import { storedId, type CaseFormParams } from './case-form-params'

/** What the form starts from besides its options. */
interface Start {
  stored?: CaseEditInfo
  /** What the fields are filled from; nothing for a fresh form. */
  record?: Partial<CaseEditInfo>
  /** What an order has fixed. */
  orderInfo?: OrderCaseInfo
}

/** What a former change left open stands as in the case. */
const givenFields = (record: object = {}) =>
  Object.fromEntries(Object.entries(record).filter(([, value]) => value !== null))

const ofOrder = (order_id: unknown) => answerOf($api.order.getCaseInfo({ order_id }))

async function startOf(params: CaseFormParams, tell: (reason: unknown) => void): Promise<Start> {
  const { order_id, fromOrder, fromOrderCaseData, category_id, bid_type, pay_mode_type } = params
  const id = storedId(params)
  if (id) {
    const stored = await answerOf($api.project.getEditInfo({ id, type: 1 }))
    // The case stands for itself; its order only locks what was paid for.
    const orderInfo = stored.order_id ? await ofOrder(stored.order_id).catch(tell) : undefined
    return {
      stored,
      record: { ...stored, ...givenFields(params.editInfoData) },
      orderInfo: orderInfo ?? undefined,
    }
  }
  if (order_id) {
    const orderInfo = await ofOrder(order_id)
    return { record: orderInfo, orderInfo }
  }
  if (fromOrder && category_id && bid_type && pay_mode_type) {
    const terms = { category_id, bid_type, pay_mode_type, charge_type: 1, pay_type: 1 }
    return {
      record: { ...terms, ...fromOrderCaseData },
      orderInfo: { category_id, pay_mode_type },
    }
  }
  return params.fromPayment ? { record: { category_id } } : {}
}

export async function loadCaseForm(params: CaseFormParams, tell: (reason: unknown) => void) {
  const [categories, options, start] = await Promise.all([
    answerOf($api.common.getCaseTypeOption()),
    answerOf($api.project.getOptionList({ is_from_order: params.fromOrder ? 1 : 0 })),
    startOf(params, tell),
  ])
  return { categories, options, ...start }
}

export type LoadedCaseForm = Awaited<ReturnType<typeof loadCaseForm>>
