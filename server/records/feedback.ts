/** What an operator made of a feedback. */
export interface Handling {
  handle_user: string
  avatar: string
  /** Seconds. */
  handled_at: number
  /** 1 adopted, 2 not adopted; nothing while undecided. */
  word_order_status?: number
  word_order_content: string
}

export interface Feedback {
  id: number
  person_id: number
  /** 1 a suggestion, 2 a technical problem. */
  type: number
  /** 1 pending, 2 in progress, 3 finished. */
  status: number
  content: string
  pictures: { id: number; url: string }[]
  /** Whom to call about a technical problem. */
  mobile: string
  device_model: string
  /** Seconds. */
  createtime: number
  handling?: Handling
}

declare module '../firm.ts' {
  interface Firm {
    feedback: Guarded<Feedback>
  }
}
