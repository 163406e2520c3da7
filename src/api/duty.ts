import { BaseApi } from './base'

export class DutyApi extends BaseApi {
  constructor() {
    super('duty')
  }

  getDutyGroupOption = this.call()('duty/index')
}
