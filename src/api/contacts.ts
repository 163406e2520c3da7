/*
 * Looks up colleagues by a search text. The answer may be null instead of an empty list, so
 * callers must allow for both.
 */
import { BaseApi } from './base'

/** A colleague in the contacts. */
export interface LinkmanRecord {
  id: number
  nickname: string
  gender: number
  avatar: string
  phone: string
  department_name: string
  /**
   * Test it for truthiness; a comparison with `true` would miss a 1.
   */
  is_lawyer: boolean | number
}

export class ContactsApi extends BaseApi {
  constructor() {
    super('contacts')
  }

  appLinkmanList = this.call<LinkmanRecord[] | null, { search: string }>()('contacts/app_linkman_list')
}
