/*
 * Binds the requests for the nodes of a case's program and for the tasks below them. Nodes are
 * listed by case and step, tasks come as a tree, and a single task can then be loaded, edited,
 * switched or sent to the client. What is loaded is richer than what is sent back, so callers
 * reduce it in between.
 */
import { BaseApi, type Id } from './base'
import type {
  CaseProgram,
  NodeTaskDetail,
  NodeTaskOptions,
  ProgramNodeTask,
  SentNodeTask,
  SentTaskInfo,
} from './program-record'

export class ProgressApi extends BaseApi {
  constructor() {
    super('progress')
  }

  taskOption = this.call<NodeTaskOptions>()('progress/task_option')
  uploadToTask = this.call<unknown, { task_id: Id; file_list: { id: number; category_id: number }[] }>()(
    'progress/upload_to_task',
  )
  /**
   * Unlike nodeTaskSwitch, this can carry a result and its time, which a task with need_dialog
   * asks for when it is finished.
   */
  taskSwitch = this.call<unknown, { result_status?: number; result_time?: string; id: Id; status: number }>()(
    'progress/task_switch',
  )
  nodeTaskSwitch = this.call<unknown, { id: Id; status: number; type: number }>()('progress/node_task_switch')
  /**
   * The id to pass is the schedule_id of a listed task, while editing and switching go by its id.
   * Both are numbers, so the compiler doesn't notice a mix-up.
   */
  taskInfoForApp = this.call<NodeTaskDetail, { id: Id }>()('progress/task_info_for_app')
  /**
   * Files go as pairs of id and category_id in file_ids, not as the file_list that was loaded.
   */
  editTask = this.call<unknown, SentNodeTask>()('progress/edit_task')
  delTask = this.call<unknown, { id: Id }>()('progress/del_task')
  caseMember = this.call()('progress/case_member')
  getProjectNodeList = this.call<CaseProgram, { id: Id; step_id: Id }>()('progress/get_project_node_list')
  getProjectTaskList = this.call<ProgramNodeTask[], { id: Id }>()('progress/get_project_task_list')
  syncToProject = this.call<unknown, { task_id: Id; file_id: Id }>()('progress/sync_to_project')
  getSendUserTaskInfoForApp = this.call<SentTaskInfo, { id: Id }>()(
    'progress/get_send_user_task_info_for_app',
  )
  editTaskSendForApp = this.call<unknown, { id: Id; is_send: number }>()('progress/edit_task_send_for_app')
  /**
   * Takes flat fields, whereas SentTaskInfo nests the node's name in node_info. Files are bare
   * numbers in doc_ids, without the category that uploadToTask wants.
   */
  sendUserTaskApp = this.call<
    unknown,
    {
      doc_ids?: number[]
      operate: string
      node_external_name: string
      external_name: string
      external_desc?: string
      result_status?: number
      result_time?: string
      id: Id
    }
  >()('progress/send_user_task_app')
}
