import { app, BaseApi } from './base'

/** A field of law, as a tile. */
export interface CategoryRecord {
  code: number
  name: string
  icon: string
  background_color: string
}

export class CategoryApi extends BaseApi {
  constructor() {
    super('category', app)
  }

  getAllIncident = this.call<CategoryRecord[], { search: string }>()('v1/user/app/category/get_all_incident')
}
