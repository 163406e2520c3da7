/*
 * Lists clients for selection, either by kind across the firm or for one case. Two paths share
 * `clientOptions`, which joins each client with its administrator before searching by name and
 * paging. The call for a case takes the ids stored there and searches and pages in the same way.
 */
import { paged, rowOf, searched, type Calls } from '../area.ts'

/** The parties that the caller's law firm knows, each with the colleague who brought it. */
const clientOptions: Calls[string] = (body, { firm, me }) => {
  // A missing `client_type` means 1.
  const client_type = Number(body.client_type ?? 1)
  // The administrator is looked up before the filter because the law firm is read from that
  // person. Where none is found, the name is sent as empty text and the gender as 0.
  const options = firm.clients
    .filter(
      (client) => client.client_type === client_type && (!body.type || client.type === Number(body.type)),
    )
    .map((client) => ({ client, admin: firm.people.find(({ id }) => id === client.admin_id) }))
    .filter(({ admin }) => !admin || admin.lawfirm_id === me.lawfirm_id)
    .map(({ client, admin }) => ({
      ...client,
      admin_name: admin?.name ?? '',
      admin_gender: admin?.gender ?? 0,
    }))
  return paged(
    searched(options, body.search, ({ name }) => [name]),
    body,
  )
}

export const calls: Calls = {
  '/api/common/get_client_option': clientOptions,
  '/api/common/get_user_mandator_client_option': clientOptions,
  '/api/common/get_project_client_option'(body, { firm }) {
    const { client_ids } = rowOf(firm.cases, body.id)
    // The result follows the order of `firm.clients`, not that of `client_ids`, and an id without
    // a client is simply left out.
    const clients = firm.clients.filter(({ id }) => client_ids.includes(id))
    return paged(
      searched(clients, body.search, ({ name }) => [name]),
      body,
    )
  },
}
