import type { ClientOption, NewClient } from '@/api/case-parties-record'
import { $mapperObj } from '@/utils/plain'

const emptyRow: ClientOption = {
  id: 0,
  name: '',
  id_number: '',
  type: 1,
  source: 0,
  admin_id: 0,
  admin_name: '',
  admin_gender: 0,
}

/** What a picker lists and answers of a party that was just created, without the rest that was typed. */
export const createdRow = (party: NewClient): ClientOption => $mapperObj(emptyRow, party)

/** A document's number as the server lists it. */
export function hiddenNumber({ id_number, id_number_type }: NewClient) {
  const shown = id_number_type === 2 ? 3 : 4
  return id_number && `${id_number.slice(0, shown)}xxxx${id_number.slice(-shown)}`
}
