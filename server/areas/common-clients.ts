/*
 * Offers clients and their contacts for selection. Each call first narrows the clients to what the
 * caller may choose from, by way of `knownClients`, `caseOf` or `clientOf`. The client lists are
 * then searched by name, paged and shaped by `clientRow`, while contacts are returned as stored.
 */
import { listOf, paged, rowOf, searched, type Calls } from '../area.ts'
import { caseOf, clientIdsOf } from '../rules/cases.ts'
import { clientOf, clientRow, knownClients } from '../rules/clients.ts'

export const calls: Calls = {
  '/api/common/get_client_option'(body, { firm, me }) {
    // A type that is missing, 0 or no number is falsy after the conversion and switches this
    // filter off.
    const type = Number(body.type)
    const clients = knownClients(firm, me, Number(body.client_type ?? 1)).filter(
      (client) => !type || client.type === type,
    )
    return paged(
      searched(clients, body.search, ({ name }) => [name]),
      body,
      (client) => clientRow(firm, client),
    )
  },
  /** Who ordered a service engages the firm for it, too. */
  '/api/common/get_user_mandator_client_option'(body, { firm, me }) {
    // Comparing with one id leaves at most the client who placed the order, and nobody if that
    // client is not among those known to the caller.
    const clients = knownClients(firm, me, 1).filter(({ id }) => id === Number(body.user_id))
    return paged(
      searched(clients, body.search, ({ name }) => [name]),
      body,
      (client) => clientRow(firm, client),
    )
  },
  '/api/common/get_project_client_option'(body, { firm, me }) {
    const each = caseOf(firm, me, body.id)
    // Letters go to the other side, too.
    const opposites = Number(body.type) === 2 ? each.opposite_client_ids : []
    // The case's own clients come first and the other side after them, in the order of their ids.
    const clients = [...clientIdsOf(each), ...opposites].map((id) => rowOf(firm.clients, id))
    return paged(
      searched(clients, body.search, ({ name }) => [name]),
      body,
      (client) => clientRow(firm, client),
    )
  },
  '/api/common/get_client_contact_option': ({ ids }, { firm, me }) =>
    listOf(ids).flatMap((id) => {
      // Every id goes through `clientOf` with the caller before its contacts are read.
      const client = clientOf(firm, me, id)
      return firm.clientContacts.filter(({ client_id }) => client_id === client.id)
    }),
}
