import type { Seed } from '../firm.ts'

/** What one account makes of its conversation with another. */
export interface Dialog {
  id: number
  account: string
  peer: string
  /** The place of the last message that was read. */
  read: number
}

declare module '../firm.ts' {
  interface Firm {
    /** Begins with the first message between two accounts. */
    dialogs: Dialog[]
  }
}

const seed: Seed = { dialogs: () => [] }
export default seed
