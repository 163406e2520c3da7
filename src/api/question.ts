/*
 * Describes the question square and carries the calls that read it and that answer, comment and
 * vote on it. The records nest: a question has answers, an answer has comments, and a comment may
 * reply to another comment. A question and an answer carry only a preview of the level below, so
 * the whole list is asked for separately with the upper record's id. The constructor hands `app`
 * to the base once, so no call here names it again.
 */
import { app, BaseApi, type Page, type Id, type PageQuery } from './base'

export interface MyAnswerRecord {
  id: number
  nickname: string
  full_avatar_url: string
  create_time_format_text: string
  desc: string
  image?: { id: number; full_url: string }[]
  question_id: number
  /** Nothing once the question was deleted. */
  question: { desc: string } | null
}

interface Picture {
  id: number
  full_url: string
}

/** What somebody asked on the question square. */
export interface QuestionRecord {
  id: number
  desc: string
  user_name_text: string
  /** 0: everybody sees who asks. */
  is_anonymous: number
  create_time_text: string
  create_time_format_text: string
  user: { avatar: string; last_ip_dependency: string }
  image: Picture[]
  category: { category_id: number; name: string }[]
  reply_count: number
  follow_count: number
  visit_count: number
  /** A preview. */
  answer_by_question_list: { id: number; nickname: string; desc: string; full_avatar_url: string }[]
}

export interface QuestionPage extends Page<QuestionRecord> {
  /** Both of one category only. */
  total_question?: number
  total_visit?: number
}

export interface AnswerRecord {
  id: number
  desc: string
  image: Picture[]
  lawyer_object: {
    nickname: string
    full_avatar_url: string
    /** Answers that the lawyer has given. */
    question_count: number
    last_ip_dependency: string
  }
  create_time_format_text: string
  upvote_count: number
  /** 1 when the user has voted for it. */
  is_vote: number
  comment_count: number
  /** A preview. */
  answer_comment: AnswerCommentRecord[]
}

export interface AnswerCommentRecord {
  id: number
  answer_id: number
  content: string
  /** 2: a lawyer's. */
  comment_type: number
  user: { nickname: string; full_avatar_url: string; last_ip_dependency: string }
  /** Set in an answer to another comment. */
  reply_comment_user_id: number
  /**
   * May be missing or null, and the type ties it to no value of `reply_comment_user_id`, so check
   * it before reading the nickname.
   */
  reply_user?: { nickname: string } | null
  /** 2: a lawyer's. */
  reply_comment_user_type?: number
  upvote_count: number
  is_vote: number
  comment_count: number
  create_time_format_text: string
}

export class QuestionApi extends BaseApi {
  constructor() {
    super('question', app)
  }

  getHotTypeList = this.call<{ id: number; name: string }[]>()('v1/user/app/question/get_hot_type_list')
  getIndex = this.call<
    QuestionPage,
    Partial<PageQuery> & { order?: string; category_id?: Id; search?: string }
  >()('v1/user/app/question/index')
  getInfo = this.call<QuestionRecord, { id?: Id }>()('v1/user/app/question/info')
  /**
   * Takes the question's id, whereas `answerCommentList` takes the id of one of the answers that
   * come back here.
   */
  answerList = this.call<Page<AnswerRecord>, { id?: Id }>()('v1/user/app/question/answer_list')
  answerCommentList = this.call<Page<AnswerCommentRecord>, { answer_id?: Id }>()(
    'v1/user/app/question/answer_comment_list',
  )
  /**
   * Votes on answers and on comments go to separate calls, because each has its own kind of id; an
   * answer's id must not be passed to `commentVote`.
   */
  answerVote = this.call<unknown, { answer_id: Id; type: number }>()('v1/user/app/question/answer_vote')
  commentVote = this.call<unknown, { comment_id: Id; type: number }>()('v1/user/app/question/comment_vote')
  answerComment = this.call<unknown, { answer_id: Id; comment_id: Id; content: string }>()(
    'v1/user/app/question/answer_comment',
  )
  myAnswerList = this.call<{ rows: MyAnswerRecord[]; total?: number }, Partial<PageQuery>>()(
    'v1/user/app/question/my_answer_list',
  )
  /**
   * `image` takes plain numbers here, while the records that are read back hold pictures with an
   * `id` and a `full_url`.
   */
  answerCreate = this.call<unknown, { question_id?: Id; desc: string; image: number[] }>()(
    'v1/user/app/question/answer_create',
  )
  answerDelete = this.call<unknown, { answer_id: Id }>()('v1/user/app/question/answer_delete')
}
