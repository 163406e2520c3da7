import { app, BaseApi, type Page, type Id } from './base'
import type { CaseTaskDetail, CaseTaskEditInfo, CaseTaskOptions, ServiceProcess } from './case-task-record'
import type { TaskComment } from './task-comment-record'

export class ProjectTaskApi extends BaseApi {
  constructor() {
    super('project_task', app)
  }

  getProcessData = this.call<ServiceProcess, { project_id: Id }>()('v1/user/app/project_task/get_list')
  getEnum = this.call<CaseTaskOptions>()('v1/user/app/project_task/get_option_list')
  getTaskDetail = this.call<CaseTaskDetail, { id: Id }>()('v1/user/app/project_task/detail')
  getEditTaskDetail = this.call<CaseTaskEditInfo, { id: Id }>()('v1/user/app/project_task/edit_info')
  createTask = this.call()('v1/user/app/project_task/add')
  editTask = this.call()('v1/user/app/project_task/edit')
  cancelTask = this.call<unknown, { id: Id }>()('v1/user/app/project_task/cancel')
  allotTask = this.call<unknown, { lawyer_id: Id; expect_finish_time: string; id: Id }>()(
    'v1/user/app/project_task/allot',
  )
  finishTask = this.call()('v1/user/app/project_task/finish')
  getCommentList = this.call<Page<TaskComment>>()('v1/user/app/project_task/get_comment_list')
  addComment = this.call()('v1/user/app/project_task/add_comment')
  getReplyList = this.call<TaskComment[]>()('v1/user/app/project_task/get_reply_list')
  deleteComment = this.call()('v1/user/app/project_task/del_comment')
}
