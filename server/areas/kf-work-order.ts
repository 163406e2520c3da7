import dayjs from 'dayjs'
import { ownRows, type Calls } from '../area.ts'

export const calls: Calls = {
  '/v1/user/api/kf_work_order/get_to_me_count'(_, { firm, me }) {
    const own = ownRows(firm.workOrders, me)
    const time = own.length ? dayjs.unix(own[0].createtime).format('MM-DD HH:mm') : ''
    return { count: own.length, has_card: own.length > 0, time }
  },
}
