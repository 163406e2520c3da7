import { app, BaseApi, type Page, type Id, type PageQuery } from './base'
import type { StoredContent } from './content-form-record'
import type { ContentDetail, ContentRecord } from './content-record'
import type { TaskComment } from './task-comment-record'

export class CreationApi extends BaseApi {
  constructor() {
    super('creation', app)
  }

  createContent = this.call<{ id: number }>()('api/creation/creation/app_add')
  getLawyerSelfContent = this.call<
    Page<ContentRecord>,
    Partial<PageQuery> & { type: string | 2 | 1 | number }
  >()('api/creation/creation/get_app_self_list')
  getLawyerOtherContent = this.call<
    Page<ContentRecord>,
    Partial<PageQuery> & {
      type?: string | 1 | 2
      relate_id: Id
      search?: string
      status_code?: string | number
      column_id?: number | '' | number[]
      sort?: string | number
    }
  >()('api/creation/creation/get_app_other_list')
  delArticle = this.call()('api/creation/creation/app_del')
  revokeArticle = this.call()('api/creation/creation/app_cancel')
  editArticle = this.call()('api/creation/creation/app_edit')
  getLawyerAlTags = this.call()('v1/user/app/creation/get_evaluate_tag_count')
  getCoverList = this.call<string[]>()('api/creation/creation/get_cover_list')
  getContentDetail = this.call<ContentDetail, { id: Id }>()('api/creation/creation/app_detail')
  getEvaluate = this.call<Page<TaskComment>>()('api/creation/creation/get_comment_list')
  getComment = this.call<TaskComment[]>()('api/creation/creation/get_reply_list')
  addComment = this.call()('api/creation/creation/add_comment')
  delComment = this.call()('api/creation/creation/del_comment')
  getContentInfo = this.call<StoredContent, { id: Id }>()('api/creation/creation/app_edit_info')
  addShareNum = this.call<unknown, { id: Id }>()('api/creation/creation/share')
}
