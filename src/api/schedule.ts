/*
 * Covers the calendar: schedules, court sessions, case tasks, to-dos, their activity logs and
 * reminders. A repeated schedule keeps one id for all its occurrences, so `date` travels with the
 * id wherever a single day is meant. Changes also carry `repeat_opereate_set`, which says how many
 * of the occurrences they touch. The class default applies to calls under `schedule/`, while the
 * few with another prefix pass `app` themselves.
 */
import type { DynamicLogDay, DynamicLogQuery, DynamicLogRecord, NewDynamic } from './activity-record'
import { app, BaseApi, type Id, type Page, type PageQuery } from './base'
import type { ScheduleCard } from './chat-record'
import type {
  ChangedOccurrence,
  CourtScheduleDetail,
  HolidayDay,
  MonthTypeDay,
  ScheduleDetail,
  ScheduleOptions,
  ScheduleRecord,
  ScheduleRemindRecord,
  SentCourtSession,
  SentNormalSchedule,
  SentTodo,
  TimeClashQuery,
  TimeClashResult,
  TodoRecord,
} from './schedule-record'
import type { FileRecord } from './upload'

/**
 * `setRead` needs `id`, `date` and `remind_record_id` together, so keep all three until the
 * reminder has been marked. The times are numbers here, unlike the texts in `ScheduleRecord`.
 */
export interface ScheduleReminder {
  /** The schedule. */
  id: number
  remind_record_id: number
  date: string
  /** 1 a normal schedule, 2 a court session, else a case task. */
  category: number
  title: string
  start_time: number
  end_time: number
}

export class ScheduleApi extends BaseApi {
  constructor() {
    super('schedule')
  }

  /**
   * The answer may be null, so a form must cope with having no options.
   */
  selectConfig = this.call<ScheduleOptions | null>()('schedule/select_config')
  latelyInfo = this.call<{ type: number }>()('schedule/lately_info')
  showTeam = this.call<boolean>()('schedule/show_team')
  /**
   * `category` is required; 0 from `ScheduleCategory` asks for all kinds.
   */
  getListForApp = this.call<Page<ScheduleRecord>, { date: string; page: number; category: number }>()(
    'schedule/get_list_for_app',
  )
  getTeamMemberListForApp = this.call<{ id: number; name: string }[], { date: string }>()(
    'schedule/get_team_member_list_for_app',
  )
  getTeamListForApp = this.call<Page<ScheduleRecord>, { date: string; page: number; admin_ids: number[] }>()(
    'schedule/get_team_list_for_app',
  )
  /**
   * `date` picks the occurrence of a repeated schedule; a to-do has no occurrences, so
   * `setTodoStatus` goes by id alone.
   */
  setStatus = this.call<unknown, { id: Id; date?: string; status: number }>()('schedule/set_status')
  detailNormalForApp = this.call<ScheduleDetail, { id?: Id; date?: string }>()(
    'schedule/detail_normal_for_app',
  )
  detailCourtForApp = this.call<CourtScheduleDetail, { id?: Id; date?: string }>()(
    'schedule/detail_court_for_app',
  )
  getDynamicLogListForApp = this.call<Page<DynamicLogRecord | DynamicLogDay>, DynamicLogQuery>()(
    'schedule/get_dynamic_log_list_for_app',
  )
  addDynamic = this.call<unknown, NewDynamic>()('schedule/add_dynamic')
  /**
   * 0 is a valid `repeat_opereate_set`, so test whether it is present, not whether it is truthy.
   */
  del = this.call<unknown, ChangedOccurrence>()('schedule/del')
  getTodoListForApp = this.call()('schedule/get_todo_list_for_app')
  detailTodoForApp = this.call<TodoRecord, { id?: Id }>()('schedule/detail_todo_for_app')
  setTodoStatus = this.call<unknown, { id: Id; status: number }>()('schedule/set_todo_status')
  addTodo = this.call<unknown, SentTodo>()('schedule/add_todo')
  editTodo = this.call<unknown, SentTodo & { id: Id }>()('schedule/edit_todo')
  getDetailTask = this.call()('schedule/detail_task_for_app')
  /**
   * Null is a possible answer besides a list, so check it before looping.
   */
  getTaskDocList = this.call<FileRecord[] | null, { id: Id }>()('schedule/get_task_doc_list_for_app')
  /**
   * Documents are added by `url` but removed by id, so `deleteTaskDoc` needs the ids from a fresh
   * `getTaskDocList`.
   */
  postTaskDoc = this.call<unknown, { id: Id; doc_list: { url: string | undefined }[] }>()(
    'schedule/add_task_doc',
  )
  deleteTaskDoc = this.call<unknown, { id: Id; doc_ids: number[] }>()('schedule/del_task_doc')
  getTaskDynamicLogList = this.call<Page<DynamicLogRecord | DynamicLogDay>, DynamicLogQuery>()(
    'schedule/get_task_dynamic_log_list_for_app',
  )
  editTask = this.call()('schedule/edit_task_for_app')
  /**
   * Returns marks for days, not the schedules themselves; `tab_type` chooses between one's own
   * calendar and the team's.
   */
  getMonthTypeListApp = this.call<
    MonthTypeDay[],
    { start_time: string; end_time: string; tab_type: 'my' | 'team'; category?: number }
  >()('schedule/get_month_type_list_app')
  addNormalApp = this.call<unknown, SentNormalSchedule>()('schedule/add_normal_app')
  /**
   * Answers with an id and a date, the pair that names an occurrence, so a page can go on with
   * these instead of the ones it sent.
   */
  editNormalApp = this.call<{ id: number; date: string }, SentNormalSchedule & ChangedOccurrence>()(
    'schedule/edit_normal_app',
  )
  /**
   * `id` is optional, so a schedule can be checked before it is first saved as well as when it is
   * edited.
   */
  checkTimeClash = this.call<TimeClashResult, TimeClashQuery>()('schedule/check_time_clash')
  addCourtApp = this.call<unknown, SentCourtSession>()('schedule/add_court_app')
  editCourtApp = this.call<unknown, SentCourtSession & ChangedOccurrence>()('schedule/edit_court_app')
  getRemindListForApp = this.call<Page<ScheduleRemindRecord>, Partial<PageQuery>>()(
    'schedule/get_remind_list_for_app',
  )
  /**
   * Unlike in `ChangedOccurrence`, both `date` and `repeat_opereate_set` are required here.
   * `remind_admin_id` comes from the `ScheduleRemindRecord` being silenced.
   */
  doNotRemindAgain = this.call<
    unknown,
    { id?: Id; remind_admin_id: Id; date: string; repeat_opereate_set: number }
  >()('schedule/do_not_remind_again')
  /** Of the cases of some clients. */
  getProjectScheduleList = this.call<ScheduleCard[], { ids: number[] }>()(
    'v1/user/app/schedule/project_schedule_list',
    app,
  )
  /**
   * With `app` the path must bring its own `api/` prefix; the request test expects
   * `/api/schedule/get_unread_list`.
   */
  getUnreadList = this.call<ScheduleReminder[]>()('api/schedule/get_unread_list', app)
  setRead = this.call<unknown, { id: Id; date: string; remind_record_id: Id }>()('api/schedule/set_read', app)
  getHolidaySet = this.call<HolidayDay[], { start_time: string; end_time: string }>()(
    'schedule/get_holiday_set',
  )
}
