import { app, BaseApi, type Id } from './base'

export class CustomerApi extends BaseApi {
  constructor() {
    super('customer', app)
  }

  /** 1: the client has proved who he is. */
  userAuth = this.call<{ is_attestation: number }, { user_id: Id }>()('v1/user/app/customer/user_auth')
}
