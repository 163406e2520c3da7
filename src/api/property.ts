import { BaseApi } from './base'

export class PropertyApi extends BaseApi {
  constructor() {
    super('property')
  }

  storage = this.call()('property/storage')
  getOptionList = this.call()('property/get_option_list')
}
