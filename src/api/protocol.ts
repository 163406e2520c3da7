/*
 * Fetches the name and content of one text, picked by an optional `code`.
 */
import { app, BaseApi } from './base'

export class ProtocolApi extends BaseApi {
  constructor() {
    super('protocol', app)
  }

  info = this.call<{ name: string; content: string }, { code?: string }>()('v1/user/app/protocol/info')
}
