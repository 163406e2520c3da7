/*
 * Covers the service tasks that are raised under a membership, from the choices on the form to the
 * finished task. To fill the form, `getUserRelateOption` finds the client, `getVipOption` lists
 * that client's memberships, and the chosen membership's id goes to `getRightOption` and
 * `getUserOption` as `user_vip_id`. A task is then accepted or allotted, followed and finished by
 * its own id, and `getTaskLogList` tells day by day what was done.
 */
import { BaseApi, type Code, type Page, app, type Id, type PageQuery } from './base'
import type {
  VipClient,
  VipOption,
  VipRightOption,
  VipStatusTotal,
  VipTaskEditInfo,
  VipTaskForm,
  VipTaskListRecord,
  VipTaskLogDay,
  VipTaskOptions,
  VipTaskRecord,
  VipTaskStatus,
  VipUser,
} from './vip-task-record'

/** What a membership includes. */
export interface VipRight {
  type: number
  type_text: string
  /** Missing or 0 when unlimited. */
  limit_count?: number
  /**
   * Read it together with `limit_count`: when that is missing or 0, this number is no bound on
   * use.
   */
  leave_count: number
}

/** The service tasks raised under one right. */
export interface VipTaskGroup {
  type: number
  type_text: string
  status_total: { status_text: string; count: number }[]
  task_list: VipTaskRow[]
}

export interface VipTaskRow {
  id: number
  create_time_text: string
  /**
   * `typeof` works on `VipTaskStatus` although it comes in through `import type`; comparing with
   * its values in this file would need an ordinary import.
   */
  status: Code<typeof VipTaskStatus>
  status_text: string
  /** The client's contact. */
  user_name: string
  user_avatar: string
  /** Who serves; missing until somebody does. */
  lawyer_name?: string
  lawyer_avatar?: string
}

export class UserVipApi extends BaseApi {
  constructor() {
    super('user_vip', app)
  }

  /**
   * `doc_ids` may be left out here, unlike in `finishTask`, and `is_finish` travels along with the
   * note.
   */
  followTask = this.call<
    unknown,
    { id: Id; is_finish?: number; finish_content: string; doc_ids?: (number | undefined)[] }
  >()('v1/user/app/user_vip/follow_task')
  getTaskLogList = this.call<VipTaskLogDay[], { id: Id }>()('v1/user/app/user_vip/get_task_log_list')
  getVipOption = this.call<VipOption[], { user_relate_id: Id }>()('v1/user/app/user_vip/get_vip_option')
  getUserRelateOption = this.call<Page<VipClient>, Partial<PageQuery> & { id?: Id; search?: string }>()(
    'v1/user/app/user_vip/get_user_relate_option',
  )
  canManageUser_vip = this.call()('v1/user/app/user_vip/can_manage_user_vip')
  canAddTask = this.call()('v1/user/app/user_vip/can_add_task')
  getTaskRedCount = this.call<number>()('v1/user/app/user_vip/get_task_red_count')
  getOptionList = this.call<VipTaskOptions>()('v1/user/app/user_vip/get_option_list')
  /**
   * The totals by status arrive beside the page of rows, so one request serves both the list and
   * its counts. `status` has to be passed each time, while `type` may be omitted.
   */
  getAllTaskList = this.call<
    Page<VipTaskListRecord> & { status_total: VipStatusTotal[] },
    Partial<PageQuery> & {
      start_end_time?: string[]
      status: number | ''
      type?: number | ''
      pageSize?: number
    }
  >()('v1/user/app/user_vip/get_all_task_list')
  taskDetail = this.call<VipTaskRecord, { id: Id }>()('v1/user/app/user_vip/task_detail')
  cancelTask = this.call<unknown, { id: Id }>()('v1/user/app/user_vip/cancel_task')
  acceptTask = this.call<unknown, { id: Id }>()('v1/user/app/user_vip/accept_task')
  /**
   * Names the lawyer who is to serve, which `acceptTask` does not.
   */
  allotTask = this.call<unknown, { id: Id; lawyer_id: Id }>()('v1/user/app/user_vip/allot_task')
  finishTask = this.call<unknown, { id: Id; finish_content: string; doc_ids: (number | undefined)[] }>()(
    'v1/user/app/user_vip/finish_task',
  )
  getRightOption = this.call<VipRightOption[], { user_vip_id?: Id; id?: Id }>()(
    'v1/user/app/user_vip/get_right_option',
  )
  getUserOption = this.call<VipUser[], { user_vip_id?: Id; id?: Id }>()(
    'v1/user/app/user_vip/get_user_option',
  )
  addTask = this.call<unknown, VipTaskForm>()('v1/user/app/user_vip/add_task')
  editTaskInfo = this.call<VipTaskEditInfo, { id: Id }>()('v1/user/app/user_vip/edit_task_info')
  /**
   * Every field of `VipTaskForm` is optional, so the compiler reports neither a missing `id` nor a
   * missing title.
   */
  editTask = this.call<unknown, VipTaskForm>()('v1/user/app/user_vip/edit_task')
  getRightList = this.call<
    { cousult_list: VipRight[]; task_list: VipRight[]; is_over?: boolean },
    { id: Id }
  >()('v1/user/app/user_vip/get_right_list')
  /**
   * Comes grouped by right with counts for each group, not as pages like `getAllTaskList`.
   */
  getTaskListForApp = this.call<VipTaskGroup[], { id: Id }>()('v1/user/app/user_vip/get_task_list_for_app')
}
