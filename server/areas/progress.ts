import { refuse } from '../answer.ts'
import { rowOf, type Calls } from '../area.ts'
import { scheduleOf, setFinished, takesPart } from '../schedules.ts'

export const calls: Calls = {
  '/api/progress/task_option': (_, { firm }) => ({ result_list: firm.options.task_result }),
  /** Some tasks are only finished with a result. */
  '/api/progress/task_switch'({ id, status, result_status, result_time }, { firm, me }) {
    const task = rowOf(firm.nodeTasks, id)
    const schedule = scheduleOf(firm, me, task.schedule_id)
    if (!takesPart(schedule, me)) refuse('只有执行人可以完成该任务')
    const isFinished = Number(status) === 2
    if (result_status) Object.assign(task, { result_status: Number(result_status), result_time })
    else if (isFinished && task.needs_result && !task.result_status) refuse('请先填写任务结果')
    setFinished(schedule, me, '', isFinished)
  },
}
