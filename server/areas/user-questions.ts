import type { Calls } from '../area.ts'

export const calls: Calls = {
  /** Questions that came to the square since the caller last looked at it, and that nobody has answered yet. */
  '/v1/user/app/user/wait_read'(_, { firm, me }) {
    const seen = firm.questionsSeen.get(me.id) ?? 0
    const isOpen = (id: number) => !firm.answers.some(({ question_id }) => question_id === id)
    return { total: firm.questions.filter(({ id, createtime }) => createtime > seen && isOpen(id)).length }
  },
}
