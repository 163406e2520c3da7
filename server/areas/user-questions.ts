import type { Calls } from '../area.ts'

export const calls: Calls = {
  /** Questions of the square that nobody has answered yet. */
  '/v1/user/app/user/wait_read': (_, { firm }) => ({
    total: firm.questions.filter(({ id }) => !firm.answers.some(({ question_id }) => question_id === id))
      .length,
  }),
}
