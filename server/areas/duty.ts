/*
 * Splits the firm's establishment options by position: the first three form the 业务岗位 group and the
 * rest 行政岗位, so reordering that list regroups them.
 */
import type { Calls } from '../area.ts'

const lawyers = 3

export const calls: Calls = {
  '/api/duty/index'(_, { firm }) {
    const duties = firm.options.establishment.map(({ code: value, name: label }) => ({ value, label }))
    return [
      { label: '业务岗位', children: duties.slice(0, lawyers) },
      { label: '行政岗位', children: duties.slice(lawyers) },
    ]
  },
}
