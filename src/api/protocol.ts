import { app, BaseApi } from './base'

export class ProtocolApi extends BaseApi {
  constructor() {
    super('protocol', app)
  }

  info = this.call('v1/user/app/protocol/info')
}
