import type { Guarded } from '../area.ts'
import type { Seed } from '../firm.ts'

/** Whom the firm talks to about a case. */
export interface CaseContactRecord {
  id: number
  project_id: number
  name: string
  mobile: string
  is_main: number
}

declare module '../firm.ts' {
  interface Firm {
    caseContacts: Guarded<CaseContactRecord>
  }
}

const seed: Seed = {
  caseContacts: ({ cases, clientContacts }) =>
    cases
      .flatMap(({ id, client_ids }) =>
        clientContacts
          .filter((contact) => contact.is_main && client_ids.includes(contact.client_id))
          .map(({ name, mobile, is_main }) => ({ project_id: id, name, mobile, is_main })),
      )
      .map((contact, index) => ({ id: 4501 + index, ...contact })),
}
export default seed
