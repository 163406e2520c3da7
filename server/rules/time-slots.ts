/*
 * Builds the handlers with which a lawyer manages his time slots, for either of two lists in the
 * firm. Changes start from the caller's own rows, so a slot of somebody else is not found by its
 * id. Adding and editing share one check of the times and the repeat rule.
 */
import { refuse } from '../answer.ts'
import { listOf, nextId, ownRows, remove, rowOf, type SentTo, type Caller } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { OrderTime } from '../records/order-times.ts'

type SentTime<Action extends `${'add' | 'edit' | 'del'}_time` | 'set_time_switch'> =
  SentTo<`/v1/user/app/${'take_order_set' | 'work_time_set'}/${Action}`>

/** What a lawyer can do with the times of one kind, of which he has at most `limit`. */
export function timeSlotCalls(kind: 'orderTimes' | 'consultTimes', limit = Infinity) {
  const own = ({ firm, me }: Caller) => ownRows(firm[kind], me)

  /** The fields of a slot that differs from the lawyer's others. */
  function readTime(caller: Caller, { id, start_end_time, repeat_rule }: SentTime<'add_time' | 'edit_time'>) {
    const span = listOf(start_end_time).map(String)
    const isTime = (text: string) => /^([01]\d|2[0-3]):[0-5]\d$/.test(text)
    if (span.length !== 2 || !span.every(isTime)) refuse('请选择开始时间和结束时间')
    if (span[0] === span[1]) refuse('结束时间不能与开始时间相同')
    const rule = rowOf(caller.firm.repeatRules, repeat_rule).id
    // When editing, the slot itself must not count as its own duplicate. When adding without an
    // id, Number gives NaN, which differs from every id, so all the lawyer's slots are compared.
    const isSame = (time: OrderTime) =>
      time.id !== Number(id) && time.repeat_rule === rule && time.start_end_time.join() === span.join()
    if (own(caller).some(isSame)) refuse('该时间段已存在')
    return { start_end_time: span, repeat_rule: rule }
  }

  return {
    options: (_: unknown, { firm }: { firm: Firm }) => ({ repeat_rule: firm.repeatRules }),
    list: (_: unknown, caller: Caller) => ({
      list: own(caller).map(({ person_id, ...time }) => ({
        ...time,
        repeat_rule_text: rowOf(caller.firm.repeatRules, time.repeat_rule).name,
      })),
    }),
    add(body: SentTime<'add_time'>, caller: Caller) {
      const { firm, me } = caller
      if (own(caller).length >= limit) refuse(`最多${limit}个时间段`)
      firm[kind].push({ id: nextId(), person_id: me.id, ...readTime(caller, body), switch: 1 })
    },
    edit(body: SentTime<'edit_time'>, caller: Caller) {
      // The new values are read and checked in full before any is assigned; the switch keeps its
      // state.
      Object.assign(rowOf(own(caller), body.id), readTime(caller, body))
    },
    setSwitch(body: SentTime<'set_time_switch'>, caller: Caller) {
      // Number comes first because the text "0" would count as true.
      rowOf(own(caller), body.id).switch = Number(body.switch) ? 1 : 0
    },
    remove({ id }: SentTime<'del_time'>, caller: Caller) {
      remove(caller.firm[kind], rowOf(own(caller), id))
    },
  }
}
