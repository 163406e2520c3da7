/*
 * Holds the requests and shapes for the hours in which orders are taken: one overall switch, and a
 * list of slots that each have a switch of their own. `getTimeList` supplies the rows whose `id`
 * the slot requests work on, and `getOptionList` the repeat rules to choose from.
 */
import { app, BaseApi, type Id } from './base'

export interface TimeSlot {
  /** Absent in a new one. */
  id?: number
  /** Start and end, such as "09:00". */
  start_end_time: string[]
  repeat_rule: number
}

export interface RepeatRuleOption {
  id: number
  name: string
}

export interface TakeOrderTimeSlot extends TimeSlot {
  id: number
  repeat_rule_text: string
  switch: number
}

export class TakeOrderSetApi extends BaseApi {
  constructor() {
    super('take_order_set', app)
  }

  setSwitch = this.call<unknown, { switch: number }>()('v1/user/app/take_order_set/set_switch')
  getDetail = this.call<{ switch: number }>()('v1/user/app/take_order_set/detail')
  getTimeList = this.call<{ list: TakeOrderTimeSlot[] }>()('v1/user/app/take_order_set/get_time_list')
  getOptionList = this.call<{ repeat_rule: RepeatRuleOption[] }>()(
    'v1/user/app/take_order_set/get_option_list',
  )
  setTimeSwitch = this.call<unknown, { id: Id; switch: number }>()(
    'v1/user/app/take_order_set/set_time_switch',
  )
  addTime = this.call<unknown, TimeSlot>()('v1/user/app/take_order_set/add_time')
  getTimeDetail = this.call()('v1/user/app/take_order_set/time_detail')
  /**
   * `TimeSlot` leaves `id` optional for the sake of `addTime`, so the compiler does not ask for it
   * here.
   */
  editTime = this.call<unknown, TimeSlot>()('v1/user/app/take_order_set/edit_time')
  /**
   * Takes the whole listed row, where `setTimeSwitch` needs just the id and the new state.
   */
  delTime = this.call<unknown, TakeOrderTimeSlot>()('v1/user/app/take_order_set/del_time')
}
