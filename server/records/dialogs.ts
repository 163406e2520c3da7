/** A client's visit to the online desk. */
export interface Visit {
  state: 'waiting' | 'serving' | 'over'
  /** Seconds; the end is 0 until then. */
  start: number
  end: number
  /** The accounts of those who served him. */
  agents: string[]
  /** Where he came from, and his number there, if he gave one. */
  source: string
  mobile: string
  /** The service that he used before; others came to ask. */
  used: string
  /** How the agent sums it up. */
  result?: { type: string; solve_status: number; remark: string }
}

/** What one account makes of a conversation. */
export interface Dialog {
  id: number
  /** Whose it is; empty while a dialog of the online desk waits for an agent. */
  account: string
  type: 'C2C' | 'GROUP'
  /** The other account, or the group. */
  peer: string
  remark: string
  pinned: boolean
  /** Each the sequence of a message: what stands up to it was read, marked read one by one, hidden or deleted. */
  read: number
  marked: number
  hidden: number
  deleted: number
  /** Of the online desk only. */
  visit?: Visit
}

declare module '../firm.ts' {
  interface Firm {
    /** Begins with the first look at a conversation. */
    dialogs: Guarded<Dialog>
    /** What accounts did to single messages, each as "account:sequence". */
    messageMarks: Record<'deleted' | 'read' | 'heard', Set<string>>
  }
}
