/*
 * Binds lookups of tags, columns and options, which send nothing, and one operation that adds a
 * tag by name and answers an id.
 */
import { BaseApi } from './base'
import type { ColumnNode, ContentOptionLists, ContentTag } from './content-form-record'

export class BaseEnumApi extends BaseApi {
  constructor() {
    super('enum')
  }

  getTags = this.call<ContentTag[]>()('creation/creation/get_tag_list')
  createTags = this.call<{ id: number }, { name: string }>()('creation/creation/add_tag')
  getColumnList = this.call<ColumnNode[]>()('creation/creation/get_column_tree')
  getEnumOption = this.call<ContentOptionLists>()('creation/creation/get_option_list')
}
