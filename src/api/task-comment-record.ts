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
