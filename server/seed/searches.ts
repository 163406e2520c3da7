/*
 * Gives person 1001 four stored keywords, two of each type, with ids from 73001.
 */
import type { Seed } from '../firm.ts'

const rows: [type: number, keyword: string][] = [
  [1, '逾期付款 违约金'],
  [1, '物业费'],
  [2, '诉讼时效'],
  [2, '物业管理'],
]

const seed: Seed = {
  searches: () =>
    rows.map(([type, keyword], index) => ({ id: 73_001 + index, person_id: 1001, type, keyword })),
}
export default seed
