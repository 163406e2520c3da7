/*
 * Declares the calls for a lawyer's business card, its visit statistics and the search for
 * lawyers. The card's form is read by one call and saved by another, and the statistics by day and
 * in total take the same filter, so both can follow one choice of the user.
 */
import { app, BaseApi, type Option, type Page, type Id, type PageQuery } from './base'
import type {
  CardDay,
  CardOptions,
  CardTotals,
  LawyerCardEditForm,
  LawyerCardRecord,
  VisitFilter,
} from './card-record'
import type { ExpertiseTag } from './profile-record'

/** A lawyer to choose, of this law firm or of any. */
export interface LawyerListRecord {
  id: number
  name: string
  avatar: string
  is_verivov: boolean
  practice_year: number
  lawfirm_name: string
  /** The fields of practice. */
  incident_list: ExpertiseTag[]
  expertise_names: string[]
}

export class LawyerApi extends BaseApi {
  constructor() {
    super('lawyer', app)
  }

  cardExpertiseList = this.call<ExpertiseTag[]>()('v1/user/api/lawyer/card_expertise_list')
  cardStatList = this.call<CardDay[], VisitFilter & { type: number }>()('v1/user/api/lawyer/card_stat_list')
  cardStatTotal = this.call<CardTotals, VisitFilter>()('v1/user/api/lawyer/card_stat_total')
  cardHidden = this.call<unknown, { list: number[] }>()('v1/user/api/lawyer/card_hidden')
  cardOption = this.call<CardOptions>()('v1/user/api/lawyer/card_option')
  /**
   * The form comes with practice_info, which this request's type leaves out, so the caller should
   * remove it before saving.
   */
  cardEdit = this.call<unknown, Omit<LawyerCardEditForm, 'practice_info'>>()('v1/user/api/lawyer/card_edit')
  cardMiniCode = this.call<{ url: string }, { source: number; id: Id }>()('v1/user/api/lawyer/card_mini_code')
  /**
   * Reads the form to edit, in spite of its name; cardEdit is the call that saves.
   */
  cardEditPost = this.call<LawyerCardEditForm>()('v1/user/api/lawyer/card_edit_post')
  duty = this.call<Option[]>()('v1/user/api/lawyer/duty')
  card = this.call<LawyerCardRecord, { id?: Id }>()('v1/user/api/lawyer/card')
  getLawyerList = this.call<
    Page<LawyerListRecord>,
    Partial<PageQuery> & {
      /**
       * Required in each search: 1 or an empty string, never left out.
       */
      is_for_user_vip_task: 1 | ''
      search?: string
      current_lawfirm?: number
      id?: Id
    }
  >()('v1/user/app/lawyer/all_lawyer')
}
