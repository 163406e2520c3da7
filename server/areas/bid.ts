import type { Calls } from '../area.ts'

export const calls: Calls = {
  '/v1/user/api/bid/get_area_tree': (_, { firm }) => firm.places,
}
