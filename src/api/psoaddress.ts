import { app, BaseApi, type Id, type PageQuery } from './base'
import type { City } from './common'

/** One named number of an office. */
export interface OfficePhone {
  id: number
  name: string
  phone: string
}

/** A police, procuratorate or court office of the directory. */
export interface AuthorityOfficeRecord {
  id: number
  name: string
  address: string
  /** Ready to show. */
  distance: string
  longitude: number | string
  latitude: number | string
  province: string
  city: string
  area: string
  contact: OfficePhone[]
}

/** The way into the offices of one kind. */
export interface DirectoryKindOption {
  code: number
  name: string
  image?: string
}

export interface Directory {
  list: DirectoryKindOption[]
  /** Empty until the user has chosen a city. */
  default_city: string
}

export class PsoaddressApi extends BaseApi {
  constructor() {
    super('psoaddress', app)
  }

  areaList = this.call<{ name: string }[], { city: string }>()('v1/config/api/psoaddress/area_list')
  list = this.call<
    { rows: AuthorityOfficeRecord[]; total: number },
    Partial<PageQuery> & {
      search: string
      type: 2 | 1 | 3 | number
      city: string
      area: string
      longitude: string | number
      latitude: string | number
    }
  >()('v1/config/api/psoaddress/list')
  cityList = this.call<City[], { search: string }>()('v1/config/api/psoaddress/city_list')
  contactInfo = this.call<
    AuthorityOfficeRecord,
    { longitude: string | number; latitude: string | number; id?: Id }
  >()('v1/config/api/psoaddress/info')
  optionList = this.call<Directory>()('v1/config/api/psoaddress/option_list')
  exchangeCity = this.call<unknown, { city: string }>()('v1/config/api/psoaddress/exchange_city')
  historyCityList = this.call<string[]>()('v1/config/api/psoaddress/history_city_list')
  changeMobile = this.call()('v1/config/api/psoaddress/change_mobile')
  changeAddress = this.call()('v1/config/api/psoaddress/change_address')
}
