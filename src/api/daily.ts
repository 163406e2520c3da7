/*
 * Reads and writes work logs: the user's own days and entries, those of colleagues, and what was
 * copied to somebody. Lists answer pages of short day records, and the detail requests load a
 * whole day or a single entry by its id.
 */
import { BaseApi, type Page, type Id, type PageQuery } from './base'
import type {
  ColleagueLogQuery,
  DailyCalendar,
  DailyColleagueDayRecord,
  DailyDayDetail,
  DailyDayRecord,
  DailyEntryRecord,
  DailySaved,
  SentLogEntry,
} from './daily-record'

export class DailyApi extends BaseApi {
  constructor() {
    super('daily')
  }

  getMyList = this.call<Page<DailyDayRecord>, Partial<PageQuery> & { type: number[]; month: string }>()(
    'daily/get_my_list_for_app',
  )
  getDetail = this.call<DailyDayDetail, { id?: Id }>()('daily/detail_app')
  getEventDetail = this.call<DailyEntryRecord, { id?: Id }>()('daily/event_detail_app')
  /**
   * A successful answer does not mean that the entry was saved: with `repeat` 1 nothing was
   * stored, and `start_time` offers another beginning. `addDaily` answers the same way, so both
   * need this check.
   */
  editDaily = this.call<DailySaved, SentLogEntry>()('daily/edit')
  addDaily = this.call<DailySaved, SentLogEntry>()('daily/add')
  delDaily = this.call<unknown, { ids: (number | undefined)[] }>()('daily/del')
  getTeamDailyListApp = this.call<Page<DailyColleagueDayRecord>, ColleagueLogQuery>()(
    'daily/get_team_daily_list_app',
  )
  getAtDailyListApp = this.call<Page<DailyColleagueDayRecord>, ColleagueLogQuery>()(
    'daily/get_at_daily_list_app',
  )
  addDynamicApp = this.call<unknown, { id: Id; pid?: number; content: string }>()('daily/add_dynamic_app')
  delDynamic = this.call<unknown, { id: Id }>()('daily/del_dynamic')
  addAtDaily = this.call<unknown, { ids: number[]; admin_ids: number[] }>()('daily/add_at_daily')
  latelyEventDaily = this.call<{ type: number | '' }>()('daily/lately_event_daily')
  checkDetailEvent = this.call<{ view: boolean; msg?: string }, { id?: Id; at_id?: Id }>()(
    'daily/check_detail_event',
  )
  /**
   * Answers the same shape as `getDetail`, so one view can show either, but here `id` is required.
   */
  getDetailAtApp = this.call<DailyDayDetail, { id: Id }>()('daily/detail_at_app')
  getDailyCalendar = this.call<DailyCalendar, { month: string }>()('daily/get_status_info')
}
