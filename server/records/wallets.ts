import type { Code } from '../../src/api/base.ts'
import { WATER_TYPE_ENUM } from '../../src/api/wallet-record.ts'

/** Money that came into a wallet, or went out of it. */
export interface Movement {
  id: number
  type: Code<typeof WATER_TYPE_ENUM>
  /** Below 0 when it went out. */
  money: number
  /** What the wallet held then. */
  after_money: number
  /** Seconds. */
  time: number
  remark: string
  /** The case that it comes from, or 0. */
  project_id: number
  /** The wallet's holder on the other side of a transfer, or 0. */
  other_id: number
}

/** A part of the income from a case that is paid out later. */
export interface FrozenPart {
  id: number
  project_id: number
  /** 1 until the lead lawyer has archived the case, 2 while the case runs. */
  type: number
  money: number
  /** In how many parts it is released, and when the next one is. */
  month: number
  next_date: string
}

/** What a person or a department holds in one branch of the law firm. */
export interface Wallet {
  holder_id: number
  branch_id: number
  total: number
  /** The newest last. */
  movements: Movement[]
  frozen: FrozenPart[]
  /** What is taken out by itself at the end of each month, 0 for all that is free, and when next, in seconds. */
  withdrawal?: { money: number; next: number }
}

declare module '../firm.ts' {
  interface Firm {
    wallets: Guarded<Wallet>
  }
}
