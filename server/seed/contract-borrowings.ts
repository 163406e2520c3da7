import dayjs from 'dayjs'
import { attach } from '../rules/approval-forms/form.ts'
import type { Guarded } from '../area.ts'
import type { Seed } from '../firm.ts'
import type { FileRecord } from './files.ts'

/** Somebody wants to borrow the signed contract of a case. */
export interface ContractBorrowing {
  id: number
  type_text: string
  title: string
  /** Who asks. */
  admin_id: number
  /** Who hands the contract out. */
  keeper_id: number
  create_time: string
  /** 1 until it is handed out, then 2. */
  status: 1 | 2
  files: FileRecord[]
}

declare module '../firm.ts' {
  interface Firm {
    contractBorrowings: Guarded<ContractBorrowing>
  }
}

const seed: Seed = {
  contractBorrowings(firm) {
    const { name, number } = firm.cases.find(({ team }) => team.some(({ admin_id }) => admin_id === 1009))!
    return [
      {
        id: 9801,
        type_text: '合同借阅',
        title: `宋知夏申请借阅“${name}”的委托代理合同`,
        admin_id: 1009,
        keeper_id: 1001,
        create_time: dayjs().subtract(1, 'day').format('YYYY-MM-DD HH:mm'),
        status: 1,
        files: [attach(firm, '委托代理合同.pdf', name, number)],
      },
    ]
  },
}
export default seed
