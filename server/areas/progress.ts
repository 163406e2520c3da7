import type { Calls } from '../area.ts'

export const calls: Calls = {
  '/api/progress/task_option': (_, { firm }) => ({ result_list: firm.options.task_result }),
}
