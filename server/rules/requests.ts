import dayjs from 'dayjs'
import { refuse } from '../answer.ts'
import { rowOf } from '../area.ts'
import { caseOfOrder } from './books.ts'
import type { Firm } from '../firm.ts'
import type { Order } from '../records/orders.ts'
import type { Demand } from '../records/requests.ts'
import type { Person } from '../records/people.ts'

/** What a push or message offers; once everything is taken, the first one again. */
export const firstWaiting = <Row extends { taker_id: number }>(rows: Row[]) =>
  rows.find(({ taker_id }) => !taker_id) ?? rows[0]

function userOf({ clients }: Firm, client_id: number) {
  const { id, name } = rowOf(clients, client_id)
  return { user_id: id, name, avatar: '' }
}

/** An order as lists, pushes and popups show it. */
export function orderRecord(firm: Firm, order: Order) {
  const { id, client_id, order_no, createtime, service_id, item_name, price } = order
  const { name, list_pic } = rowOf(firm.serviceCatalogue, service_id)
  return {
    id,
    order_id: id,
    order_no,
    createtime,
    order_price: price,
    user: userOf(firm, client_id),
    service_info: { image: list_pic, name, item_name, price },
  }
}

/** Who serves an order: with a case, whoever leads that. */
export const lawyerOf = (firm: Firm, order: Order) =>
  caseOfOrder(firm, order)?.team[0].admin_id ?? order.taker_id

export const categoryOf = ({ serviceCatalogue }: Firm, { service_id }: Order) =>
  rowOf(serviceCatalogue, service_id).category_id

const now = () => dayjs().unix()

/** Nobody has taken it, and there is still time. */
export const isOpen = ({ taker_id, deadline }: Demand) => !taker_id && deadline > now()

/** What a lawyer can take; who has declined it is left in peace. */
export const offeredTo = ({ demands }: Firm, { id, is_lawyer }: Person) =>
  demands.filter((demand) => is_lawyer && isOpen(demand) && !demand.refusers.has(id))

/** Offers a demand anew, for the next half hour. */
export function renewedDemand({ demands }: Firm): Demand {
  const demand = firstWaiting(demands)
  demand.deadline = Math.max(demand.deadline, now() + 1800)
  return demand
}

/** A demand, likewise. */
export function demandRecord(
  firm: Firm,
  { client_id, taker_id, deadline, is_over, refusers, ...demand }: Demand,
) {
  return { ...demand, province: '浙江省', user: userOf(firm, client_id) }
}

/** What a lawyer has taken. */
export const takenBy = <Row extends { taker_id: number }>(rows: Row[], me: Person) =>
  rows.filter(({ taker_id }) => taker_id === me.id)

/** What still waits for a lawyer; whoever is first gets it. */
export function requestFor<Row extends { id: number; taker_id: number }>(
  rows: Row[],
  me: Person,
  id: unknown,
) {
  if (!me.is_lawyer) refuse('只有律师可以接单')
  const request = rowOf(rows, Number(id))
  if (!request.taker_id) return request
  return refuse(request.taker_id === me.id ? '您已接单，请勿重复操作' : '手慢了，已被其他律师接单')
}
