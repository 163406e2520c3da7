import { ownRows, paged, remove, rowOf, timeText, type Calls } from '../area.ts'

export const calls: Calls = {
  '/v1/user/app/question/my_answer_list'(body, { firm, me }) {
    const rows = ownRows(firm.answers, me).map(({ images, createtime, ...answer }) => ({
      ...answer,
      nickname: me.name,
      full_avatar_url: me.avatar,
      create_time_format_text: timeText(createtime),
      image: images,
      question: firm.questions.find(({ id }) => id === answer.question_id) ?? null,
    }))
    return paged(rows, body)
  },
  '/v1/user/app/question/answer_delete'({ answer_id }, { firm, me }) {
    remove(firm.answers, rowOf(ownRows(firm.answers, me), answer_id))
  },
}
