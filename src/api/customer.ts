import { app, BaseApi } from './base'

export class CustomerApi extends BaseApi {
  constructor() {
    super('customer', app)
  }

  userAuth = this.call('v1/user/app/customer/user_auth')
}
