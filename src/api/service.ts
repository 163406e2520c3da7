import { app, BaseApi, type Page, type Id, type PageQuery } from './base'
import type { EvaluationRecord, EvaluationTag } from './evaluation-record'

/** A service of the platform's catalogue. */
export interface ServiceCatalogueItem {
  id: number
  name: string
  list_pic: string
  /** 1: the lawyer has it on the shelf already. */
  is_forbid: number
}

/** What a product is about. */
export interface ChosenService {
  /** The service's id in the catalogue. */
  relate_id: number
  name: string
  list_pic: string
}

export type Price = string | number

export type PriceRange = [min: Price, max: Price]

/** One variant of a service. */
export interface SpecOption {
  id: number
  specs_group_name: string
  price_range: PriceRange
  /** The preset. */
  price: Price
}

/** How a service may be priced. */
export interface SpecPricingInfo {
  /** 1 one price for the whole service, 2 one for each spec. */
  has_specs: number
  no_specs_price_range?: PriceRange | null
  /** The heading of the specs. */
  specs_names?: string
  has_specs_price_info?: SpecOption[] | null
  unit?: string
}

export interface SpecPriceEntry {
  id: number
  price: Price | null
  /** 1 offered, 0 switched off. */
  status: number
}

/** A product as its lawyer sets it up. */
export interface ServiceOffer {
  relate_id: number
  has_specs: number
  no_specs_price?: Price
  has_specs_price_info?: SpecPriceEntry[]
}

interface ServiceDetail extends ChosenService {
  id: number
  has_specs: number
  no_specs_price: Price | null
  has_specs_price_info: (SpecPriceEntry & { name?: string })[] | null
  unit_text: string
  /** What kind of case it leads to. */
  category_id: number
}

/** How a product's price depends on what the client chooses. */
export interface ProductSpecs {
  list_pic: string
  /** What the price is counted in. */
  unit: string
  specs_list: { name: string; son_list: { id: number; name: string }[] }[]
  /** By the ids of the chosen options, one of each group, joined by "-". */
  specs_price_list: { id?: number; code: string; price: Price | null }[]
  /** The preset combination, under the id that an order takes. */
  default_info: { id: number; specs_ids: number[]; specs_names: string; price: Price | null }
}

/** A product that clients can buy. */
export interface OfferedProduct {
  id: number
  name: string
  list_pic: string
  /** The lowest. */
  price: Price
  order_count: number
}

export interface ServiceProductRecord extends OfferedProduct {
  /** 1: the platform has closed the service. */
  is_forbid: number
  /** 1 on the shelf, 0 off it. */
  switch: number
  /** What the server allows now. */
  button_option: { del: boolean; edit: boolean; on_shelf: boolean; off_shelf: boolean }
}

/** What a client sees of a service before he buys it. */
export interface ServicePage {
  /** 1 a service of the platform, 2 a lawyer's own. */
  type: number
  name: string
  /** The lowest. */
  price: Price
  sold_count: number
  /** Selling points. */
  tag_list?: string[]
  detal_pic_list?: string[]
  /** HTML with escaped entities. */
  desc: string
  evaluate_info: {
    total: number
    tag_list?: Pick<EvaluationTag, 'name' | 'count'>[]
    rows?: EvaluationRecord[]
  }
  recommend_service_list?: RecommendedService[]
}

export interface RecommendedService {
  id: number
  name: string
  list_pic: string
  price: Price
  sold_count: number
  sold_user_avatar_list: string[]
}

export interface ServiceEvaluations extends Page<EvaluationRecord> {
  /** Overall, as shown. */
  score: string
  /** Overall stars. */
  level: number
}

export class ServiceApi extends BaseApi {
  constructor() {
    super('service', app)
  }

  getList = this.call<{ list: ServiceProductRecord[] }>()('v1/user/app/service/get_list')
  setSwitch = this.call<unknown, { id: Id; switch: number }>()('v1/user/app/service/set_switch')
  setDel = this.call<unknown, { id: Id }>()('v1/user/app/service/del')
  getDetail = this.call<ServiceDetail, { id: Id }>()('v1/user/app/service/detail')
  getSpecsInfo = this.call<ProductSpecs, { id: Id }>()('v1/user/app/service/get_specs_info')
  edit = this.call<unknown, ServiceOffer & { id: Id }>()('v1/user/app/service/edit')
  add = this.call<unknown, ServiceOffer>()('v1/user/app/service/add')
  setList = this.call<{ list: ServiceCatalogueItem[] }>()('v1/user/app/service/get_set_list')
  getUpInfo = this.call<OfferedProduct[]>()('v1/user/app/service/get_up_info')
  createService = this.call<unknown, ServiceOffer>()('v1/user/app/service/add')
  getSetList = this.call()('v1/user/app/service/get_set_list')
  view = this.call<ServicePage, { id?: Id }>()('v1/user/app/service/view')
  getEvaluateList = this.call<ServiceEvaluations, Partial<PageQuery> & { id?: Id }>()(
    'v1/user/app/service/get_evaluate_list',
  )
  getLawyerEvaluateTagCount = this.call<EvaluationTag[], { id?: Id }>()(
    'v1/user/app/service/get_lawyer_evaluate_tag_count',
  )
  getLawyerEvaluateList = this.call<Page<EvaluationRecord>, Partial<PageQuery> & { id?: Id; tag_id?: Id }>()(
    'v1/user/app/service/get_lawyer_evaluate_list',
  )
  get_set_specs_info = this.call<SpecPricingInfo, { id: Id }>()('v1/user/app/service/get_set_specs_info')
}
