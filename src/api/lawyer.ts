import { app, BaseApi } from './base'

export interface ExpertiseTag {
  /** 0 for what the lawyer typed in. */
  code: number | string
  name: string
}

export class LawyerApi extends BaseApi {
  constructor() {
    super('lawyer', app)
  }

  cardExpertiseList = this.call<ExpertiseTag[]>('v1/user/api/lawyer/card_expertise_list')
  cardStatList = this.call('v1/user/api/lawyer/card_stat_list')
  cardStatTotal = this.call('v1/user/api/lawyer/card_stat_total')
  cardHidden = this.call('v1/user/api/lawyer/card_hidden')
  cardOption = this.call('v1/user/api/lawyer/card_option')
  cardEdit = this.call('v1/user/api/lawyer/card_edit')
  cardMiniCode = this.call('v1/user/api/lawyer/card_mini_code')
  cardEditPost = this.call('v1/user/api/lawyer/card_edit_post')
  duty = this.call('v1/user/api/lawyer/duty')
  card = this.call('v1/user/api/lawyer/card')
  getLawyerList = this.call('v1/user/app/lawyer/all_lawyer')
}
