import { refuse } from '../answer.ts'
import { listOf, nextId, ownRows, remove, rowOf, type Body, type Calls } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { OrderTime } from '../seed/order-times.ts'
import type { Person } from '../seed/people.ts'

/** The fields of a slot that differs from the lawyer's others. */
function readTime(firm: Firm, me: Person, { id, start_end_time, repeat_rule }: Body) {
  const span = listOf(start_end_time).map(String)
  const isTime = (text: string) => /^([01]\d|2[0-3]):[0-5]\d$/.test(text)
  if (span.length !== 2 || !span.every(isTime)) refuse('请选择开始时间和结束时间')
  const rule = rowOf(firm.repeatRules, repeat_rule).id
  const isSame = (time: OrderTime) =>
    time.id !== Number(id) && time.repeat_rule === rule && time.start_end_time.join() === span.join()
  if (ownRows(firm.orderTimes, me).some(isSame)) refuse('该时间段已存在')
  return { start_end_time: span, repeat_rule: rule }
}

export const calls: Calls = {
  '/v1/user/app/take_order_set/detail': (_, { firm, me }) => ({
    switch: firm.autoReceivers.has(me.id) ? 1 : 0,
  }),
  '/v1/user/app/take_order_set/set_switch'(body, { firm, me }) {
    if (Number(body.switch)) firm.autoReceivers.add(me.id)
    else firm.autoReceivers.delete(me.id)
  },

  '/v1/user/app/take_order_set/get_option_list': (_, { firm }) => ({ repeat_rule: firm.repeatRules }),
  '/v1/user/app/take_order_set/get_time_list': (_, { firm, me }) => ({
    list: ownRows(firm.orderTimes, me).map(({ person_id, ...time }) => ({
      ...time,
      repeat_rule_text: rowOf(firm.repeatRules, time.repeat_rule).name,
    })),
  }),
  '/v1/user/app/take_order_set/add_time'(body, { firm, me }) {
    const time = readTime(firm, me, body)
    firm.orderTimes.push({ id: nextId(firm.orderTimes), person_id: me.id, ...time, switch: 1 })
  },
  '/v1/user/app/take_order_set/edit_time'(body, { firm, me }) {
    Object.assign(rowOf(ownRows(firm.orderTimes, me), body.id), readTime(firm, me, body))
  },
  '/v1/user/app/take_order_set/set_time_switch'(body, { firm, me }) {
    rowOf(ownRows(firm.orderTimes, me), body.id).switch = Number(body.switch) ? 1 : 0
  },
  '/v1/user/app/take_order_set/del_time'({ id }, { firm, me }) {
    remove(firm.orderTimes, rowOf(ownRows(firm.orderTimes, me), id))
  },
}
