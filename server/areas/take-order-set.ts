/*
 * Keeps the setting for taking orders automatically as membership in firm.autoReceivers, and hands
 * the calls for time slots to the shared timeSlotCalls, bound here to 'orderTimes'.
 */
import type { Calls } from '../area.ts'
import { timeSlotCalls } from '../rules/time-slots.ts'

const times = timeSlotCalls('orderTimes')

export const calls: Calls = {
  '/v1/user/app/take_order_set/detail': (_, { firm, me }) => ({
    switch: firm.autoReceivers.has(me.id) ? 1 : 0,
  }),
  '/v1/user/app/take_order_set/set_switch'(body, { firm, me }) {
    // Being a set, it makes switching on or off twice harmless.
    if (Number(body.switch)) firm.autoReceivers.add(me.id)
    else firm.autoReceivers.delete(me.id)
  },

  '/v1/user/app/take_order_set/get_option_list': times.options,
  '/v1/user/app/take_order_set/get_time_list': times.list,
  '/v1/user/app/take_order_set/add_time': times.add,
  '/v1/user/app/take_order_set/edit_time': times.edit,
  '/v1/user/app/take_order_set/set_time_switch': times.setSwitch,
  '/v1/user/app/take_order_set/del_time': times.remove,
}
