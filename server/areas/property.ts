import type { Calls } from '../area.ts'

export const calls: Calls = {
  '/api/property/storage': (_, { firm }) => ({ list: firm.storagePlaces }),
  '/api/property/get_option_list': (_, { firm }) => ({ unit: firm.units }),
}
