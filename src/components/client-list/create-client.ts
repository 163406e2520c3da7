import type { ClientOption, NewClient } from '@/api/case-parties-record'
import { pick } from '@/utils/picker'
import { createdRow } from './created-row'

/** A document's number as the server lists it. */
function hiddenNumber({ id_number, id_number_type }: NewClient) {
  const shown = id_number_type === 2 ? 3 : 4
  return id_number && `${id_number.slice(0, shown)}xxxx${id_number.slice(-shown)}`
}

/** Opens the form for a new client of the firm. */
export async function createClient(
  params: { isBankruptCompany?: boolean } = {},
): Promise<ClientOption | undefined> {
  const client = await pick('/pages/case/pages/create-custo/create-custo', 'Get_New_Client_Data', params)
  return client && { ...createdRow(client), id_number: hiddenNumber(client) }
}
