import type { EntryBody, SalaryChangeBody, TransferBody } from './approval-personnel-record'
import type { ApprovalWith } from './approval-record'
import { BaseApi, type Option } from './base'
import type { EntryTerms, HandOverRow, MemberPost, PostInfo } from './personnel-record'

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
  getEntryInfo = this.call<PostInfo>()('personnel/entry_info')
  entryExamine = this.call<EntryTerms & PostInfo>()('personnel/entry_examine')
  entrPost = this.call()('personnel/entry_post')
  getSelectConfig = this.call<Record<string, Option[]>>()('personnel/select_config')
  getAdminInfo = this.call<MemberPost>()('personnel/admin_info')
  applyExchange = this.call()('personnel/exchange_submit')
  getDepartDuty = this.call<HandOverRow[]>()('personnel/get_depart_duty')
}
