/*
 * Binds one operation, which sends nothing and answers a tree of choices.
 */
import { BaseApi, type TreeOption } from './base'

export class AuthApi extends BaseApi {
  constructor() {
    super('auth')
  }

  getAuthOption = this.call<TreeOption[]>()('auth/index')
}
