import type { Seed } from '../firm.ts'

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
