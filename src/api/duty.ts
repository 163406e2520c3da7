/*
 * Fetches the duty groups through one call without declared parameters.
 */
import { BaseApi } from './base'
import type { DutyGroup } from './personnel-record'

export class DutyApi extends BaseApi {
  constructor() {
    super('duty')
  }

  getDutyGroupOption = this.call<DutyGroup[]>()('duty/index')
}
