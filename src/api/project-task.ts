/*
 * Binds the requests for the tasks of a case's service process and for the comments on them. A
 * task is created and edited with the same type, then allotted, finished or cancelled through
 * requests of their own. Comments come in pages, whereas the replies come as one whole array.
 */
import { app, BaseApi, type Page, type Id } from './base'
import type {
  CaseTaskDetail,
  CaseTaskEditInfo,
  CaseTaskOptions,
  SentCaseTask,
  ServiceProcess,
} from './case-task-record'
import type { CommentQuery, NewComment, TaskComment } from './task-comment-record'

export class ProjectTaskApi extends BaseApi {
  constructor() {
    super('project_task', app)
  }

  /**
   * Despite get_list in the path, the answer is a single ServiceProcess and not an array.
   */
  getProcessData = this.call<ServiceProcess, { project_id: Id }>()('v1/user/app/project_task/get_list')
  getEnum = this.call<CaseTaskOptions>()('v1/user/app/project_task/get_option_list')
  getTaskDetail = this.call<CaseTaskDetail, { id: Id }>()('v1/user/app/project_task/detail')
  /**
   * Loads the values for the form. getTaskDetail answers with another type, so its answer can't
   * stand in for this one.
   */
  getEditTaskDetail = this.call<CaseTaskEditInfo, { id: Id }>()('v1/user/app/project_task/edit_info')
  createTask = this.call<unknown, SentCaseTask>()('v1/user/app/project_task/add')
  editTask = this.call<unknown, SentCaseTask>()('v1/user/app/project_task/edit')
  cancelTask = this.call<unknown, { id: Id }>()('v1/user/app/project_task/cancel')
  allotTask = this.call<unknown, { lawyer_id: Id; expect_finish_time: string; id: Id }>()(
    'v1/user/app/project_task/allot',
  )
  /**
   * doc_ids may hold undefined entries, so its length isn't a reliable count of the documents.
   */
  finishTask = this.call<unknown, { id: Id; finish_content: string; doc_ids: (number | undefined)[] }>()(
    'v1/user/app/project_task/finish',
  )
  getCommentList = this.call<Page<TaskComment>, CommentQuery>()('v1/user/app/project_task/get_comment_list')
  addComment = this.call<unknown, NewComment>()('v1/user/app/project_task/add_comment')
  getReplyList = this.call<TaskComment[], { id: Id }>()('v1/user/app/project_task/get_reply_list')
  deleteComment = this.call<unknown, { id: Id }>()('v1/user/app/project_task/del_comment')
}
