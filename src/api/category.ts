import { app, BaseApi } from './base'

export class CategoryApi extends BaseApi {
  constructor() {
    super('category', app)
  }

  getAllIncident = this.call()('v1/user/app/category/get_all_incident')
}
