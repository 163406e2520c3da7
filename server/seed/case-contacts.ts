/*
 * Copies the main contacts of each case's first client to the case, numbered across all cases; a
 * client without a main contact contributes none.
 */
import type { Seed } from '../firm.ts'
import { clientIdsOf } from '../rules/cases.ts'

const seed: Seed = {
  caseContacts: ({ cases, clientContacts }) =>
    cases
      .flatMap((each) =>
        clientContacts
          .filter((contact) => contact.is_main && contact.client_id === clientIdsOf(each)[0])
          .map(({ name, mobile, is_main }) => ({ project_id: each.id, name, mobile, is_main })),
      )
      .map((contact, index) => ({ id: 4501 + index, ...contact })),
}
export default seed
