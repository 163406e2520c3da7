/*
 * Keeps the clients and opposite parties of a law firm, and looks up companies by name in a
 * register made up of `strangers` and the firm's `registeredCompanies`. Both adding calls meet in
 * `addClient`, which refuses a duplicate, stores the record and returns its row. Adding a client
 * then stores the contacts under the new id, so the client has to come first. An opposite party
 * gets no administrator, phone or contacts.
 */
import { refuse } from '../answer.ts'
import { alike, nextId, paged, records, searched, textOf, type SentTo, type Calls } from '../area.ts'
import {
  clientOf,
  clientRow,
  creditCode,
  hideNumber,
  knownClients,
  registeredCompanies,
} from '../rules/clients.ts'
import type { Firm } from '../firm.ts'
import { optionLists } from '../rules/options.ts'
import type { Client } from '../records/clients.ts'
import type { Person } from '../records/people.ts'

/** Each client or opposite party has one record in a law firm. */
function addClient(
  firm: Firm,
  me: Person,
  body: SentTo<'/v1/user/app/client/add' | '/api/client/add_opposite'>,
  own: Pick<Client, 'client_type' | 'admin_id' | 'phone' | 'source'>,
  id_number_type = 1,
) {
  // An empty name ends the call here, before anything is stored.
  const name = textOf(body.name) || refuse('名称不能为空')
  // Only what `hideNumber` returns is stored, so the duplicate check below has to compare numbers
  // in that form, too.
  const id_number = hideNumber(textOf(body.id_number), id_number_type === 2)
  // Two people can share a name, but no two companies. Without both document numbers, the phone number tells them apart.
  const isKnown = knownClients(firm, me, own.client_type).some(
    (client) =>
      alike(client.name) === alike(name) &&
      (client.type === 2 ||
        (client.id_number && id_number ? client.id_number === id_number : client.phone === own.phone)),
  )
  // Take two people of one name, of whom at most one has a document number: with equal phones the
  // second is refused, with different phones it is stored. If both have numbers, these decide and
  // the phones do not matter. Opposite parties are added with an empty phone, so among them the
  // name alone decides unless both have numbers.
  if (isKnown) refuse('该客户已存在，请直接搜索选择')
  // Any type other than 2 is stored as 1, and the remaining details start out empty or 0.
  const client: Client = {
    ...own,
    id: nextId(),
    lawfirm_id: me.lawfirm_id,
    name,
    type: Number(body.type) === 2 ? 2 : 1,
    id_number,
    industry: 0,
    ownership_text: 0,
    deposit_bank: '',
    bank_account: '',
  }
  firm.clients.push(client)
  // The full number goes back only to whoever has just typed it.
  return {
    ...clientRow(firm, client),
    id_number: textOf(body.id_number),
    id_number_type,
  }
}

/** Registered, but new to the firm. */
const strangers = ['杭州临栖家居有限公司', '杭州棹歌旅游发展有限公司', '宁波澹岸海洋科技有限公司'].map(
  (name, index) => ({ name, id_number: `9133xxxx${4001 + index}` }),
)

/**
 * The map keeps one entry for each name. Should a registered company bear the name of one of the
 * `strangers`, its code replaces the earlier one.
 */
function companies(firm: Firm) {
  const registered = [...strangers, ...registeredCompanies(firm)]
  const codes = new Map(registered.map((company) => [company.name, creditCode(company)]))
  return [...codes].map(([corp_name, creditcode]) => ({ corp_name, creditcode, org_type: '企业' }))
}

export const calls: Calls = {
  /** The company register knows organisations only, and not all of them. */
  '/v1/user/app/client/base_info'({ id }, { firm, me }) {
    const client = clientOf(firm, me, id)
    return { ...client, ths_info: client.type === 2 && client.id_number ? { orgid: `T${client.id}` } : {} }
  },
  '/v1/user/app/client/get_third_search_list'(body, { firm }) {
    // An empty name gives an empty list instead of the whole register.
    if (!textOf(body.name)) return { list: [] }
    return {
      list: paged(
        searched(companies(firm), body.name, (each) => [each.corp_name]),
        body,
      ).rows,
    }
  },

  '/v1/user/app/client/get_option_list': (_, { firm }) => ({
    source: firm.options.source,
    organization_type: firm.options.organization_type,
  }),
  '/api/client/return_client_select': ({ keys }, { firm }) => optionLists(firm, keys),

  '/v1/user/app/client/add'(body, { firm, me }) {
    // A source that is missing or no number is stored as 0.
    const own = {
      client_type: 1,
      admin_id: me.id,
      phone: textOf(body.common_phone),
      source: Number(body.source) || 0,
    }
    // A refusal in `addClient` ends the call here, so a rejected client leaves no contacts behind.
    const client = addClient(firm, me, body, own, Number(body.id_number_type) || 1)
    // An organisation sends a list of contacts, whereas a person becomes their own contact under
    // the common phone.
    const people =
      client.type === 2 ? records(body.contact_list) : [{ name: client.name, mobile: body.common_phone }]
    for (const [index, { name, mobile }] of people.entries()) {
      // A contact without a mobile number is not stored.
      if (!textOf(mobile)) continue
      firm.clientContacts.push({
        id: nextId(),
        client_id: client.id,
        name: textOf(name),
        mobile: textOf(mobile),
        email: '',
        address: '',
        is_main: index ? 0 : 1,
      })
    }
    return client
  },
  '/api/client/add_opposite': (body, { firm, me }) =>
    addClient(firm, me, body, { client_type: 2, admin_id: 0, phone: '', source: 0 }),
}
