/*
 * Lists the storage places of the caller's law firm and the units.
 */
import type { Calls } from '../area.ts'

export const calls: Calls = {
  '/api/property/storage': (_, { firm, me }) => ({ list: firm.storagePlaces[me.lawfirm_id] }),
  '/api/property/get_option_list': (_, { firm }) => ({ unit: firm.units }),
}
