import type { Seed } from '../firm.ts'
import { branchOf } from '../organisation.ts'

/** What a colleague holds in one branch of the law firm. */
export interface Wallet {
  person_id: number
  branch_id: number
  total: number
  frozen: number
}

declare module '../firm.ts' {
  interface Firm {
    wallets: Wallet[]
  }
}

const ningbo = 110

/** Some partners also work for the branch in Ningbo. */
const elsewhere: Wallet[] = [
  { person_id: 1001, branch_id: ningbo, total: 24_800, frozen: 0 },
  { person_id: 1007, branch_id: ningbo, total: 9_650.5, frozen: 1_200 },
]

const seed: Seed = {
  wallets: (firm) => [
    ...firm.people.map(({ id, department_id, duty_level }) => ({
      person_id: id,
      branch_id: branchOf(firm, department_id).id,
      // A different amount for everybody, and more for the seniors.
      total: ((id * 7_919) % 90_000) * (4 - duty_level) + 6_000.25,
      frozen: duty_level < 3 ? (id % 9) * 1_500 : 0,
    })),
    ...elsewhere,
  ],
}
export default seed
