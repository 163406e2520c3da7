/*
 * Lists the caller's colleagues as contacts, searchable by name or mobile number.
 */
import { searched, type Calls } from '../area.ts'
import { organisation } from '../rules/organisation.ts'

export const calls: Calls = {
  '/api/contacts/app_linkman_list': (body, { firm, me }) =>
    searched(organisation(firm, me, {}).colleagues, body.search, ({ name, mobile }) => [name, mobile]),
}
