import type { AnswerCommentRecord } from '@/api/question'

const Lawyer = 2

const named = (nickname = '', type?: number) => (type === Lawyer ? `${nickname}律师` : nickname)

export const authorOf = ({ user, comment_type }: AnswerCommentRecord) => named(user.nickname, comment_type)

/** Whom a comment answers; nothing when it is about the answer itself. */
export const answeredIn = ({
  reply_comment_user_id,
  reply_user,
  reply_comment_user_type,
}: AnswerCommentRecord) =>
  reply_comment_user_id ? named(reply_user?.nickname, reply_comment_user_type) : undefined

/** Whom a new comment answers. */
export interface ReplyTarget {
  answer_id: number
  /** 0 for the answer itself. */
  comment_id: number
  name: string
}
