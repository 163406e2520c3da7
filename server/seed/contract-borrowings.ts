/*
 * Seeds one request to borrow a case's contract, with the contract attached as a file.
 */
import { ago } from '../day-time.ts'
import type { Seed } from '../firm.ts'
import { attach } from '../rules/approval-forms/form.ts'

const seed: Seed = {
  contractBorrowings(firm) {
    // Takes the first case with 1009 on its team; without one, this throws.
    const { name, number } = firm.cases.find(({ team }) => team.some(({ admin_id }) => admin_id === 1009))!
    return [
      {
        id: 9801,
        type_text: '合同借阅',
        title: `宋知夏申请借阅“${name}”的委托代理合同`,
        admin_id: 1009,
        create_time: ago(1, 'day').format('YYYY-MM-DD HH:mm'),
        status: 1,
        files: [attach(firm, '委托代理合同.pdf', name, number)],
      },
    ]
  },
}
export default seed
