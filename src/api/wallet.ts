/*
 * Declares two wallet requests, neither with types for its answer.
 */
import { BaseApi } from './base'

export class WalletApi extends BaseApi {
  constructor() {
    super('wallet')
  }

  freezeDepartList = this.call()('wallet/freeze_depart_list')
  water = this.call()('wallet/water')
}
