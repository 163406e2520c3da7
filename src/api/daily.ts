import { BaseApi } from './base'

export class DailyApi extends BaseApi {
  constructor() {
    super('daily')
  }

  getMyList = this.call()('daily/get_my_list_for_app')
  getDetail = this.call()('daily/detail_app')
  getEventDetail = this.call()('daily/event_detail_app')
  editDaily = this.call()('daily/edit')
  addDaily = this.call()('daily/add')
  delDaily = this.call()('daily/del')
  getTeamDailyListApp = this.call()('daily/get_team_daily_list_app')
  getAtDailyListApp = this.call()('daily/get_at_daily_list_app')
  addDynamicApp = this.call()('daily/add_dynamic_app')
  delDynamic = this.call()('daily/del_dynamic')
  addAtDaily = this.call()('daily/add_at_daily')
  latelyEventDaily = this.call()('daily/lately_event_daily')
  checkDetailEvent = this.call<{ view: boolean; msg?: string }>()('daily/check_detail_event')
  getDetailAtApp = this.call()('daily/detail_at_app')
  getDailyCalendar = this.call()('daily/get_status_info')
}
