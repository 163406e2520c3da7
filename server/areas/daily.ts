import type { Calls } from '../area.ts'

export const calls: Calls = {
  '/api/daily/check_detail_event': () => ({ view: true, msg: '' }),
}
