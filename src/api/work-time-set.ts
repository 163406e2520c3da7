/*
 * Manages working hours the way `TakeOrderSetApi` manages the hours for orders, with an overall
 * switch and slots that are switched singly. The slot and repeat rule types are shared with that
 * class, so changing them affects both.
 */
import { app, BaseApi, type Id } from './base'
import type { RepeatRuleOption, TakeOrderTimeSlot, TimeSlot } from './take-order-set'

export class WorkTimeSetApi extends BaseApi {
  constructor() {
    super('work_time_set', app)
  }

  setSwitch = this.call()('v1/user/app/work_time_set/set_switch')
  getDetail = this.call()('v1/user/app/work_time_set/detail')
  getTimeList = this.call<{ list: TakeOrderTimeSlot[] }>()('v1/user/app/work_time_set/get_time_list')
  getOptionList = this.call<{ repeat_rule: RepeatRuleOption[] }>()(
    'v1/user/app/work_time_set/get_option_list',
  )
  setTimeSwitch = this.call<unknown, { id: Id; switch: number }>()(
    'v1/user/app/work_time_set/set_time_switch',
  )
  addTime = this.call<unknown, TimeSlot>()('v1/user/app/work_time_set/add_time')
  getTimeDetail = this.call()('v1/user/app/work_time_set/time_detail')
  editTime = this.call<unknown, TimeSlot>()('v1/user/app/work_time_set/edit_time')
  /**
   * Wants a complete row, as `getTimeList` returns it; a slot without an `id` does not fit the
   * type.
   */
  delTime = this.call<unknown, TakeOrderTimeSlot>()('v1/user/app/work_time_set/del_time')
}
