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

/** What everybody sends along who corrects an office's record. */
export interface CorrectionNote {
  id: Id
  remark: string
  /** Pictures that prove it. */
  imgs?: number[]
}

export interface CorrectedPhone extends Omit<OfficePhone, 'id'> {
  /** Empty for a new phone. */
  id: number | ''
  /** 1 asks the service to remove it. */
  delete: 0 | 1
}

type CorrectedPlace = Pick<
  AuthorityOfficeRecord,
  'longitude' | 'latitude' | 'address' | 'province' | 'city' | 'area'
>

export class PsoaddressApi extends BaseApi {
  constructor() {
    super('psoaddress', app)
  }

  areaList = this.call<{ name: string }[], { city: string }>()('v1/config/api/psoaddress/area_list')
  list = this.call<
    { rows: AuthorityOfficeRecord[]; total: number },
    Partial<PageQuery> & {
      search: string
      type: number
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
  changeMobile = this.call<unknown, CorrectionNote & { mobile: CorrectedPhone[] }>()(
    'v1/config/api/psoaddress/change_mobile',
  )
  changeAddress = this.call<unknown, CorrectionNote & CorrectedPlace>()(
    'v1/config/api/psoaddress/change_address',
  )
}
