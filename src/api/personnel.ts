import type { EntryBody, SalaryChangeBody, TransferBody } from './approval-personnel-record'
import type { ApprovalWith } from './approval-record'
import { BaseApi } from './base'

export class PersonnelApi extends BaseApi {
  constructor() {
    super('personnel')
  }

  entryExamineApp = this.call<ApprovalWith<EntryBody>>()('personnel/entry_examine_app')
  exchangeMoneyApproveApp = this.call<ApprovalWith<SalaryChangeBody>>()(
    'personnel/exchange_money_approve_app',
  )
  exchangeApproveApp = this.call<ApprovalWith<TransferBody>>()('personnel/exchange_approve_app')
  getRelationInfo = this.call()('personnel/relation_info_for_app')
  getEntryInfo = this.call()('personnel/entry_info')
  entryExamine = this.call()('personnel/entry_examine')
  entrPost = this.call()('personnel/entry_post')
  getSelectConfig = this.call()('personnel/select_config')
  getAdminInfo = this.call()('personnel/admin_info')
  applyExchange = this.call()('personnel/exchange_submit')
  getDepartDuty = this.call()('personnel/get_depart_duty')
}
