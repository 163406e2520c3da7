import { BaseApi } from './base'

export class BaseEnumApi extends BaseApi {
  constructor() {
    super('enum')
  }

  getTags = this.call()('creation/creation/get_tag_list')
  createTags = this.call()('creation/creation/add_tag')
  getColumnList = this.call()('creation/creation/get_column_tree')
  getEnumOption = this.call()('creation/creation/get_option_list')
}
