import { app, BaseApi } from './base'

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

export class QuestionApi extends BaseApi {
  constructor() {
    super('question', app)
  }

  getHotTypeList = this.call()('v1/user/app/question/get_hot_type_list')
  getIndex = this.call()('v1/user/app/question/index')
  getInfo = this.call()('v1/user/app/question/info')
  answerList = this.call()('v1/user/app/question/answer_list')
  answerCommentList = this.call()('v1/user/app/question/answer_comment_list')
  answerVote = this.call()('v1/user/app/question/answer_vote')
  commentVote = this.call()('v1/user/app/question/comment_vote')
  answerComment = this.call()('v1/user/app/question/answer_comment')
  myAnswerList = this.call<{ rows: MyAnswerRecord[]; total?: number }>()(
    'v1/user/app/question/my_answer_list',
  )
  answerCreate = this.call()('v1/user/app/question/answer_create')
  answerDelete = this.call()('v1/user/app/question/answer_delete')
}
