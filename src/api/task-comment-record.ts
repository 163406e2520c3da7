import type { Id, PageQuery } from './base'

/** What somebody wrote on a task or an article, or answered there. */
export interface TaskComment {
  id: number
  user: { id: number; nickname: string; avatar: string }
  /** 3 is a lawyer. */
  user_type?: number
  content: string
  create_time: string
  ip_province: string
  /** Without it everybody may answer, and delete his own. */
  button?: { reply: boolean; del: boolean }
  /** Of a comment: its answers, and how many there are. */
  reply_list?: TaskComment[]
  reply_count?: number
  /** Of an answer: who is answered. */
  reply_user?: { nickname: string }
}

/** Which comments on something are listed, and in what order. */
export interface CommentOrder {
  order?: string
  /** "1" leaves only those without an answer. */
  is_unreply?: string
}

export type CommentQuery = Partial<PageQuery> & CommentOrder & { id: Id }

export interface NewComment {
  /** What is commented on. */
  id: Id
  /** The comment that is answered, if any. */
  pid?: number | ''
  content: string
}
