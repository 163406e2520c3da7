/*
 * Declares the calls behind a lawyer's public page: the profile, clients' evaluations, share
 * codes, service districts and the blocks shown on the home page. Districts and blocks are each
 * read as a list and changed by separate calls that declare no answer, so a page has to update or
 * reload its own list afterwards.
 */
import { app, BaseApi, type Page, type Id, type PageQuery } from './base'
import type { EvaluationRecord, EvaluationTag } from './evaluation-record'
import type { LawyerDetailRecord } from './profile-record'

export interface HomeDisplaySwitch {
  /** A block of the home page. */
  type: string
  type_text: string
  status: number
}

export interface ServiceDistrictRecord {
  id: number
  /** The province. */
  pname: string
  /** The city. */
  name: string
  city_id: number
  /**
   * May be a boolean or a number, so test whether it is truthy; comparing with true would miss 1.
   */
  is_default: boolean | number
}

/** What a shared code leads to, and who shares it. */
interface ShareCodeQuery {
  from_type: number
  from_id: Id
  from_content_type?: number
  from_method?: number
  type?: string | number
  id: Id
}

export class LawyerDetailApi extends BaseApi {
  constructor() {
    super('lawyer', app)
  }

  getLawyerDetailInfo = this.call<LawyerDetailRecord, { id?: Id }>()('v1/user/app/lawyer/detail')
  /**
   * Giving a tag_id, as found in the answer of getLawyerAlTags, narrows the evaluations to one
   * tag.
   */
  getLawyerAlEvaluate = this.call<Page<EvaluationRecord>, Partial<PageQuery> & { id: Id; tag_id?: Id }>()(
    'v1/user/app/lawyer/get_evaluate_list',
  )
  getLawyerAlTags = this.call<EvaluationTag[], { id: Id }>()('v1/user/app/lawyer/get_evaluate_tag_count')
  /**
   * Shares path and types with getContentCode; only the query's values tell a lawyer's code from
   * one for other content.
   */
  getLawyerCode = this.call<string, ShareCodeQuery>()('v1/user/mini/user/get_wx_mini_code')
  getContentCode = this.call<string, ShareCodeQuery>()('v1/user/mini/user/get_wx_mini_code')
  get_area_set_list = this.call<ServiceDistrictRecord[]>()('v1/user/app/lawyer/get_area_set_list')
  del_area_set = this.call<unknown, { id: Id }>()('v1/user/app/lawyer/del_area_set')
  set_area_default = this.call<unknown, { id?: Id }>()('v1/user/app/lawyer/set_area_default')
  add_area_set = this.call<unknown, { city_ids: number[] }>()('v1/user/app/lawyer/add_area_set')
  /**
   * The answer may be null instead of an empty list, so guard before looping over it.
   */
  get_show_set_list = this.call<HomeDisplaySwitch[] | null>()('v1/user/app/lawyer/get_show_set_list')
  set_show_set_status = this.call<unknown, { type: string; status: number }>()(
    'v1/user/app/lawyer/set_show_set_status',
  )
}
