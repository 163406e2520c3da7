import dayjs from 'dayjs'
import { ownRows, type Calls } from '../area.ts'

/** As the rows beside it say when something came. */
function shortTime(seconds: number) {
  const time = dayjs.unix(seconds)
  return time.format(time.isSame(dayjs(), 'day') ? 'HH:mm' : 'MM-DD HH:mm')
}

export const calls: Calls = {
  '/v1/user/api/kf_work_order/get_to_me_count'(_, { firm, me }) {
    const own = ownRows(firm.workOrders, me)
    const [newest] = own
    return { count: own.length, has_card: own.length > 0, time: newest ? shortTime(newest.createtime) : '' }
  },
}
