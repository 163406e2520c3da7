/*
 * Answers with the nodes and tasks of a case's program, and switches whether they apply and
 * whether a task is done. openCase, openNode and taskAtWork fetch the record for the person asking
 * before anything is read or changed. A change of `applies` is followed by renewTodo, so that the
 * to-dos match it.
 */
import dayjs from 'dayjs'
import type { CaseProgram } from '../../src/api/program-record.ts'
import { refuse } from '../answer.ts'
import type { Calls } from '../area.ts'
import { openCase } from '../rules/cases.ts'
import { nodeRow, openNode, renewTodo, switchTask, taskAtWork, taskRow, tasksOf } from '../rules/program.ts'

/** The program of a case and what its lists switch. */
export const calls: Calls = {
  '/api/progress/get_project_node_list'({ id, step_id }, { firm, me }): CaseProgram {
    const each = openCase(firm, me, id)
    const nodes = firm.programNodes.filter(
      ({ project_id, step }) => project_id === each.id && step === Number(step_id),
    )
    // elapsed_time is in whole days. An empty end becomes undefined, which dayjs reads as now: a
    // case accepted ten days ago and still open gives 10.
    return {
      node_list: nodes.map((node) => nodeRow(firm, me, node)),
      program_type_text: '普通程序',
      elapsed_time: dayjs(each.end_case_time || undefined).diff(each.accept_time, 'day'),
    }
  },
  '/api/progress/get_project_task_list'({ id }, { firm, me }) {
    const node = openNode(firm, me, id)
    return tasksOf(firm, node).map((task) => taskRow(firm, me, task))
  },
  /** A node of the program, or with type 2 one of its tasks. */
  '/api/progress/node_task_switch'({ id, status, type }, { firm, me }) {
    const applies = Number(status) === 1
    if (Number(type) === 2) {
      const opened = taskAtWork(firm, me, id)
      opened.task.applies = applies
      return renewTodo(firm, opened.task)
    }
    const node = openNode(firm, me, id)
    // Uses the flag that the node list sends for its button, so list and call follow one rule.
    if (!nodeRow(firm, me, node).button_option.apply_operate) refuse('只有执行人或主办律师可以调整该节点')
    node.applies = applies
    // Runs after the node has changed. The tasks keep their own `applies`; just their to-dos are
    // renewed.
    for (const task of firm.nodeTasks) if (task.node_id === node.id) renewTodo(firm, task)
  },

  '/api/progress/task_option': (_, { firm }) => ({
    result_list: firm.options.task_result,
    remind_node_list: firm.scheduleOptions.remind_node_list,
  }),
  '/api/progress/task_switch'(body, { firm, me }) {
    const opened = taskAtWork(firm, me, body.id)
    const { task, node } = opened
    const isFinished = Number(body.status) === 2
    if (!task.applies || !node.applies) refuse('该任务不适用于本案')
    // A result stored earlier or sent now will do, and reopening asks for none.
    if (isFinished && task.needs_result && !task.result_status && !body.result_status)
      refuse('请先填写任务结果')
    switchTask(firm, me, opened, isFinished, body)
  },
  '/api/progress/edit_task_send_for_app'({ id, is_send }, { firm, me }) {
    taskAtWork(firm, me, id).task.is_send = Number(is_send) === 1
  },
}
