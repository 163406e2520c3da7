/*
 * Reads option lists under `property/`; one answer names its list `list`, the other `unit`.
 */
import { BaseApi, type Option } from './base'

export class PropertyApi extends BaseApi {
  constructor() {
    super('property')
  }

  storage = this.call<{ list: Option[] }>()('property/storage')
  getOptionList = this.call<{ unit: Option[] }>()('property/get_option_list')
}
