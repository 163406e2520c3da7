/** What somebody asked on the question square. */
export interface Question {
  id: number
  client_id: number
  is_anonymous: boolean
  desc: string
  /** Codes of the fields of law. */
  category_ids: number[]
  images: { id: number; full_url: string }[]
  follow_count: number
  visit_count: number
  /** Seconds. */
  createtime: number
}

/** A lawyer's answer; it stays when its question is deleted. */
export interface Answer {
  id: number
  question_id: number
  person_id: number
  desc: string
  images: { id: number; full_url: string }[]
  /** Seconds. */
  createtime: number
}

/** What somebody says about an answer, or to another comment. */
export interface AnswerComment {
  id: number
  answer_id: number
  /** A client or a colleague. */
  author_id: number
  /** The comment that this one answers, or 0. */
  reply_id: number
  content: string
  /** Seconds. */
  createtime: number
}

declare module '../firm.ts' {
  interface Firm {
    questions: Question[]
    answers: Answer[]
    answerComments: AnswerComment[]
    /** Who votes for what, each as "answer:id:person" or "comment:id:person". */
    questionVotes: Set<string>
    /** When each lawyer last looked at the square, in seconds. */
    questionsSeen: Map<number, number>
  }
}
