import type { ClientOption } from '../../src/api/case-parties-record.ts'
import { refuse } from '../answer.ts'
import { rowOf } from '../area.ts'
import type { Firm } from '../firm.ts'
import type { Client } from '../records/clients.ts'
import type { Person } from '../records/people.ts'
import { takenBy } from './requests.ts'
import { ownOrders } from './orders.ts'
import { casesOf, clientIdsOf } from './cases.ts'

/** A party with the colleague who looks after it. */
export function clientRow({ people }: Firm, client: Client): Client & ClientOption {
  const admin = people.find(({ id }) => id === client.admin_id)
  return { ...client, admin_name: admin?.name ?? '', admin_gender: admin?.gender ?? 0 }
}

/** Whom the caller's law firm has entered, the parties of its cases, and whom he serves himself. */
export function knownClients(firm: Firm, me: Person, client_type?: number) {
  const concerned = new Set([
    ...[...ownOrders(firm, me), ...takenBy(firm.demands, me), ...takenBy(firm.consultations, me)].map(
      ({ client_id }) => client_id,
    ),
    ...casesOf(firm, me).flatMap((each) => [...clientIdsOf(each), ...each.opposite_client_ids]),
  ])
  return firm.clients.filter(
    (client) =>
      (!client_type || client.client_type === client_type) &&
      (client.lawfirm_id === me.lawfirm_id || concerned.has(client.id)),
  )
}

/** One whom the caller's law firm knows, or whom he serves himself. */
export function clientOf(firm: Firm, me: Person, id: unknown): Client {
  const client = rowOf(firm.clients, Number(id))
  return knownClients(firm, me).includes(client) ? client : refuse('您无权查看该客户')
}

/** The companies that the public register knows, each once, however often it was entered. */
export function registeredCompanies({ clients }: Firm): Client[] {
  const companies = clients.filter(({ type, id_number }) => type === 2 && id_number)
  return companies.filter(({ name }, index) => companies.findIndex((each) => each.name === name) === index)
}

/** A company's number in the public register, which hides no middle. */
export const creditCode = ({ id_number }: Pick<Client, 'id_number'>) =>
  id_number.replace('xxxx', '0106MA2H3K')

/** The first and the last characters of a document's number, as all lists show it. */
export function hideNumber(text: string, isPassport = false) {
  const shown = isPassport ? 3 : 4
  return text && `${text.slice(0, shown)}xxxx${text.slice(-shown)}`
}
