import { $api } from '@/api'
import { CHARGE_TYPE, TYPE_AND_PAY_TYPE } from '@/api/case-enums'
import type { CaseEditInfo, OrderCaseInfo } from '@/api/case-form-record'
import { answerOf } from '@/api/request'
import { storedId, type CaseFormParams } from './case-form-params'

const { Disposable } = TYPE_AND_PAY_TYPE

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

const ofOrder = (order_id: number) => answerOf($api.order.getCaseInfo({ order_id }))

async function startOf(params: CaseFormParams, tell: (reason: unknown) => void): Promise<Start> {
  const { order_id, fromOrder, fromOrderCaseData, category_id, bid_type, pay_mode_type, price } = params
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
    const way = { charge_type: CHARGE_TYPE.Quota, pay_type: Disposable }
    // What the service is sold for is what its case asks for.
    const sold = price ? { ...way, amount: Number(price) } : {}
    return {
      record: { category_id, bid_type, pay_mode_type, ...way, ...fromOrderCaseData, ...sold },
      orderInfo: { category_id, pay_mode_type, ...sold },
    }
  }
  return params.fromPayment ? { record: { category_id } } : {}
}

export async function loadCaseForm(params: CaseFormParams, tell: (reason: unknown) => void) {
  const starting = startOf(params, tell)
  const [categories, options, start] = await Promise.all([
    answerOf($api.common.getCaseTypeOption()),
    starting.then(({ orderInfo }) =>
      answerOf($api.project.getOptionList({ is_from_order: orderInfo ? 1 : 0 })),
    ),
    starting,
  ])
  return { categories, options, ...start }
}

export type LoadedCaseForm = Awaited<ReturnType<typeof loadCaseForm>>
