import { BaseApi } from './base'
import type {
  CaseProgram,
  NodeTaskDetail,
  NodeTaskOptions,
  ProgramNodeTask,
  SentTaskInfo,
} from './program-record'

export class ProgressApi extends BaseApi {
  constructor() {
    super('progress')
  }

  taskOption = this.call<NodeTaskOptions>()('progress/task_option')
  uploadToTask = this.call()('progress/upload_to_task')
  taskSwitch = this.call()('progress/task_switch')
  nodeTaskSwitch = this.call()('progress/node_task_switch')
  taskInfoForApp = this.call<NodeTaskDetail>()('progress/task_info_for_app')
  editTask = this.call()('progress/edit_task')
  delTask = this.call()('progress/del_task')
  caseMember = this.call()('progress/case_member')
  getProjectNodeList = this.call<CaseProgram>()('progress/get_project_node_list')
  getProjectTaskList = this.call<ProgramNodeTask[]>()('progress/get_project_task_list')
  syncToProject = this.call()('progress/sync_to_project')
  getSendUserTaskInfoForApp = this.call<SentTaskInfo>()('progress/get_send_user_task_info_for_app')
  editTaskSendForApp = this.call()('progress/edit_task_send_for_app')
  sendUserTaskApp = this.call()('progress/send_user_task_app')
}
