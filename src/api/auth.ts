import { BaseApi } from './base'

export class AuthApi extends BaseApi {
  constructor() {
    super('auth')
  }

  getAuthOption = this.call()('auth/index')
}
