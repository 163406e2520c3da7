/*
 * Keeps the form state of an invoice's header. Choosing a client sets the title, empties the tax
 * number and, for a company, starts a search that may fill it later. A number taken from the
 * register is remembered with its company, so that renaming can tell it from a typed one.
 */
import { computed, reactive } from 'vue'
import { $api } from '@/api'
import type { CaseClientOption, CompanySuggestion } from '@/api/case-parties-record'

const person = 1
export const ordinary = 1

/** To whom an invoice is made out. One company's number must not go out on another's invoice. */
export function useInvoiceHeader(clients: CaseClientOption[]) {
  const header = reactive({ client_id: 0, title: '', invoice_type: ordinary, tax_num: '' })
  const isPerson = computed(() => clients.find(({ id }) => id === header.client_id)?.type === person)

  /** Whose number stands there, unless it was typed. */
  let owner: Pick<CompanySuggestion, 'corp_name' | 'creditcode'> | undefined

  function take(company: Pick<CompanySuggestion, 'corp_name' | 'creditcode'>) {
    owner = company
    Object.assign(header, { title: company.corp_name, tax_num: company.creditcode })
  }

  function rename(title: string) {
    header.title = title
    // A number typed over the found one no longer equals the owner's and stays.
    if (owner && owner.corp_name !== title && owner.creditcode === header.tax_num) header.tax_num = ''
  }

  async function findNumber({ id, name }: CaseClientOption) {
    const [, response] = await $api.client.getThirdSearchList({ name, page: 1, page_size: 20 })
    if (response?.data.code !== 1) return
    const company = response.result.list.find(({ corp_name }) => corp_name === name)
    // The user may have gone on during the search: the same client and title must still stand
    // there, and the number must be empty.
    if (company && header.client_id === id && header.title === name && !header.tax_num) take(company)
  }

  function choose(id: number) {
    // The id has to be one of the given clients.
    const client = clients.find((each) => each.id === id)!
    Object.assign(header, { client_id: id, title: client.name, tax_num: '' })
    // People get the ordinary invoice type and no search.
    if (client.type === person) header.invoice_type = ordinary
    else void findNumber(client)
  }
  if (clients.length === 1) choose(clients[0].id)

  return { header, isPerson, choose, rename, take }
}
