/*
 * Routes the calls for working times to the shared time slot handlers, which are created once here
 * for `consultTimes` with 10 as their second argument.
 */
import type { Calls } from '../area.ts'
import { timeSlotCalls } from '../rules/time-slots.ts'

const times = timeSlotCalls('consultTimes', 10)

export const calls: Calls = {
  '/v1/user/app/work_time_set/get_option_list': times.options,
  '/v1/user/app/work_time_set/get_time_list': times.list,
  '/v1/user/app/work_time_set/add_time': times.add,
  '/v1/user/app/work_time_set/edit_time': times.edit,
  '/v1/user/app/work_time_set/set_time_switch': times.setSwitch,
  '/v1/user/app/work_time_set/del_time': times.remove,
}
