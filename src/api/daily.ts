import { BaseApi, type Page } from './base'
import type {
  DailyCalendar,
  DailyColleagueDayRecord,
  DailyDayDetail,
  DailyDayRecord,
  DailyEntryRecord,
  DailySaved,
} from './daily-record'

export class DailyApi extends BaseApi {
  constructor() {
    super('daily')
  }

  getMyList = this.call<Page<DailyDayRecord>>()('daily/get_my_list_for_app')
  getDetail = this.call<DailyDayDetail>()('daily/detail_app')
  getEventDetail = this.call<DailyEntryRecord>()('daily/event_detail_app')
  editDaily = this.call<DailySaved>()('daily/edit')
  addDaily = this.call<DailySaved>()('daily/add')
  delDaily = this.call()('daily/del')
  getTeamDailyListApp = this.call<Page<DailyColleagueDayRecord>>()('daily/get_team_daily_list_app')
  getAtDailyListApp = this.call<Page<DailyColleagueDayRecord>>()('daily/get_at_daily_list_app')
  addDynamicApp = this.call()('daily/add_dynamic_app')
  delDynamic = this.call()('daily/del_dynamic')
  addAtDaily = this.call()('daily/add_at_daily')
  latelyEventDaily = this.call<{ type: number | '' }>()('daily/lately_event_daily')
  checkDetailEvent = this.call<{ view: boolean; msg?: string }>()('daily/check_detail_event')
  getDetailAtApp = this.call<DailyDayDetail>()('daily/detail_at_app')
  getDailyCalendar = this.call<DailyCalendar>()('daily/get_status_info')
}
