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
