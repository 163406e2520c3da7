/*
 * Seeds the cities that lawyers serve, taken from the branch they belong to, and the blocks hidden
 * for person 1001.
 */
import type { Seed } from '../firm.ts'
import { branchOf } from '../rules/organisation.ts'

const ningbo = 330200

const seed: Seed = {
  serviceDistricts: (firm) => {
    const homes = firm.people
      .filter(({ is_lawyer }) => is_lawyer)
      .map(({ id, department_id }) => ({ person_id: id, city_id: branchOf(firm, department_id).city_id }))
    // The homes come first, so index < homes.length makes them default and leaves the extra row
    // for 1001 as not default.
    return [...homes, { person_id: 1001, city_id: ningbo }].map((district, index) => ({
      id: 8001 + index,
      ...district,
      is_default: index < homes.length,
    }))
  },
  hiddenBlocks: () => new Map([[1001, new Set(['video'])]]),
}
export default seed
