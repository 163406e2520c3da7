import dayjs from 'dayjs'
import type { ConversationRecord } from '@/api/chat-record'
import { AGENCY_STEP_ENUM, arbitrations, CATEGORY_ENUM } from '@/api/case-enums'
import type { OrderServiceInfo } from '@/api/order-record'

/** An order whose service is changed, or a service that is put together for the client of a chat. */
export interface ServiceFormParams {
  order_id?: number | string
  service_id?: number
  conversationData?: ConversationRecord
  price?: string | number
  product_type?: number
  name?: string
  need_step?: number
  type?: number
}

const { BankruptcyAdministration, Criminal } = CATEGORY_ENUM

/** A service that is new in a chat, in the shape of an ordered one. */
export const newService = (params: ServiceFormParams): OrderServiceInfo => ({
  project_type: params.product_type ?? 0,
  project_type_text: params.name ?? '',
  category: [],
  category_text: [],
  need_step: params.need_step ?? 0,
  type: params.type ?? 0,
  range: [],
  step: '',
  content: '',
  method: [1, 1],
  order_price: params.price ?? '',
  start_end_time: [],
  service_id: params.service_id ?? 0,
  user_id: params.conversationData?.user_profile?.user_id ?? 0,
  image_url: '',
  status: 0,
})

/** An arbitration always covers the arbitration itself. */
export const requiredSteps = ({ project_type }: OrderServiceInfo) =>
  arbitrations.includes(project_type) ? [AGENCY_STEP_ENUM.Arbitration] : []

export const hasSteps = ({ need_step }: OrderServiceInfo) => Number(need_step) === 1
export const isBankruptcy = ({ project_type }: OrderServiceInfo) => project_type === BankruptcyAdministration
export const isCriminal = ({ project_type }: OrderServiceInfo) => project_type === Criminal
export const hasPeriod = (info: OrderServiceInfo) =>
  (!hasSteps(info) || info.type === 1) && !isBankruptcy(info)

export function formOf(info: OrderServiceInfo) {
  const steps = hasSteps(info) ? (info.range as number[]) : []
  return {
    causes: info.category.map((value, index) => ({ value, label: info.category_text[index] })),
    agency_steps: [...new Set([...steps, ...requiredSteps(info)])] as number[],
    current_step: info.step as number | '',
    amount: info.order_price,
    content: info.content,
    start_end_time: hasSteps(info) ? info.start_end_time : (info.range as string[]),
  }
}

type ServiceForm = ReturnType<typeof formOf>

/** Whether something is missing without which the service cannot go out. */
export function isIncomplete(info: OrderServiceInfo, form: ServiceForm) {
  if (!Number(form.amount)) return true
  if (isBankruptcy(info)) return !form.causes.length
  return hasSteps(info) ? !form.causes.length || !form.agency_steps.length : !form.content
}

/** What is sent. A period that was never chosen is today. */
export function bodyOf(info: OrderServiceInfo, form: ServiceForm, order_id?: number | string) {
  const today = dayjs().format('YYYY-MM-DD')
  const period = [0, 1].map((end) => form.start_end_time[end] || today)
  return {
    ...(order_id ? { order_id } : { user_id: info.user_id }),
    project_type: info.project_type,
    category: form.causes.map(({ value }) => value),
    content: form.content,
    range: hasSteps(info) ? form.agency_steps : period,
    ...(hasSteps(info) && hasPeriod(info) && { start_end_time: period }),
    step: form.current_step,
    method: info.method,
    price: form.amount,
    service_id: info.service_id,
  }
}
