/*
 * Gives person 1001 three tender subscriptions with various conditions, and another person, found
 * by mobile number, ten that consist of a keyword alone.
 */
import type { BidConditions } from '../../src/api/bid-record.ts'
import type { Seed } from '../firm.ts'

const none = { query_scope: '', area_code: [], bidding_budget: '', type: '', sub_type: '' }

const rows: (Partial<BidConditions> & { query: string })[] = [
  { query: '法律顾问 入库', area_code: ['330000'], sub_type: '招标' },
  { query: '诉讼', area_code: ['330000', '320000'], bidding_budget: '10-300', type: '招标公告' },
  { query: '知识产权', query_scope: 'title', bidding_budget: '3' },
]

const topics = '法律顾问 诉讼代理 专项法律 合法性审核 调解 知识产权 入库 尽职调查 物业 医院'.split(' ')

const seed: Seed = {
  tenderSubscriptions({ people }) {
    const { id } = people.find(({ mobile }) => mobile === '13800000003')!
    // The blank conditions are spread before the row, so that what a row sets replaces them and
    // the rest stays blank.
    return [
      ...rows.map((row) => ({ person_id: 1001, ...row })),
      ...topics.map((query) => ({ person_id: id, query })),
    ].map((row, index) => ({ id: 75_001 + index, ...none, ...row }))
  },
}
export default seed
