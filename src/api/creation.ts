/*
 * Carries a lawyer's articles and videos from draft to readers: creating, changing, withdrawing
 * and deleting them, listing them, and handling their comments and shares. The constructor passes
 * `app` to the base class, so no request names it again, and the paths are written in full. To
 * change a piece, `getContentInfo` fetches the stored fields and `editArticle` sends them back.
 */
import { app, BaseApi, type Page, type Id } from './base'
import type { ContentSaveRequest, StoredContent } from './content-form-record'
import type { ContentDetail, ContentQuery, ContentRecord } from './content-record'
import type { CommentQuery, NewComment, TaskComment } from './task-comment-record'

export class CreationApi extends BaseApi {
  constructor() {
    super('creation', app)
  }

  createContent = this.call<{ id: number }, ContentSaveRequest>()('api/creation/creation/app_add')
  getLawyerSelfContent = this.call<Page<ContentRecord>, ContentQuery>()(
    'api/creation/creation/get_app_self_list',
  )
  getLawyerOtherContent = this.call<Page<ContentRecord>, ContentQuery & { relate_id?: Id }>()(
    'api/creation/creation/get_app_other_list',
  )
  delArticle = this.call<unknown, { id: Id }>()('api/creation/creation/app_del')
  revokeArticle = this.call<unknown, { id: Id }>()('api/creation/creation/app_cancel')
  /**
   * Takes the same type as `createContent`, in which `id` is optional, so the compiler does not
   * notice when it is missing.
   */
  editArticle = this.call<unknown, ContentSaveRequest>()('api/creation/creation/app_edit')
  getLawyerAlTags = this.call()('v1/user/app/creation/get_evaluate_tag_count')
  getCoverList = this.call<string[], { type: 1 | 2 }>()('api/creation/creation/get_cover_list')
  getContentDetail = this.call<ContentDetail, { id: Id }>()('api/creation/creation/app_detail')
  getEvaluate = this.call<Page<TaskComment>, CommentQuery>()('api/creation/creation/get_comment_list')
  getComment = this.call<TaskComment[], { id: Id }>()('api/creation/creation/get_reply_list')
  addComment = this.call<unknown, NewComment>()('api/creation/creation/add_comment')
  delComment = this.call<unknown, { id: Id }>()('api/creation/creation/del_comment')
  /**
   * Answers all fields of the save request except `submit`, plus `tag_ids`. Before the result can
   * go to `editArticle`, the caller has to add `submit` as "save" or "publish".
   */
  getContentInfo = this.call<StoredContent, { id: Id }>()('api/creation/creation/app_edit_info')
  addShareNum = this.call<unknown, { id: Id }>()('api/creation/creation/share')
}
