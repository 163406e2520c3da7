/*
 * Binds each personnel request, from joining to salary and post changes, to a path, a parameter
 * type and an answer type. Every field comes from two chained calls: the first takes only the
 * types, the second the path. The initialisers run after super() returns and once per instance, so
 * the fields belong to the object and not to the prototype.
 */
import type { EntryBody, SalaryChangeBody, TransferBody } from './approval-personnel-record'
import type { ApprovalWith } from './approval-record'
import { BaseApi, type Option, type Id } from './base'
import type { EntryTerms, HandOverRow, MemberPost, PostInfo } from './personnel-record'

export class PersonnelApi extends BaseApi {
  constructor() {
    super('personnel')
  }

  entryExamineApp = this.call<ApprovalWith<EntryBody>, { id: Id }>()('personnel/entry_examine_app')
  exchangeMoneyApproveApp = this.call<ApprovalWith<SalaryChangeBody>, { id: Id }>()(
    'personnel/exchange_money_approve_app',
  )
  exchangeApproveApp = this.call<ApprovalWith<TransferBody>, { id: Id }>()('personnel/exchange_approve_app')
  getRelationInfo = this.call()('personnel/relation_info_for_app')
  getEntryInfo = this.call<PostInfo, { id: Id }>()('personnel/entry_info')
  /**
   * Takes approve_id where entryExamineApp takes id, and answers with the terms and the post
   * directly instead of an approval around them.
   */
  entryExamine = this.call<EntryTerms & PostInfo, { approve_id?: Id }>()('personnel/entry_examine')
  /**
   * The four pay fields and id may be null but not left out, so an empty input has to be sent as
   * null.
   */
  entrPost = this.call<
    unknown,
    {
      role_id?: number | null
      probation: string | number
      basic_salary: string | number | null
      achieve_salary: string | number | null
      post_salary: string | number | null
      other_salary: string | number | null
      remark: string
      id: number | null
      role_ids?: number[]
      post_title?: number | null
    }
  >()('personnel/entry_post')
  /**
   * The array goes in as key here, but as keys in ProjectApi.getSelectConfig.
   */
  getSelectConfig = this.call<Record<string, Option[]>, { key: string[] }>()('personnel/select_config')
  getAdminInfo = this.call<MemberPost, { id: number | null }>()('personnel/admin_info')
  applyExchange = this.call<
    unknown,
    {
      id: number | null
      department_id: number | null
      duty_id: number | null
      basic_salary: string | number | null
      achieve_salary: string | number | null
      post_salary: string | number | null
      other_salary: string | number | null
      true_time?: string
      remark?: string | null
    }
  >()('personnel/exchange_submit')
  getDepartDuty = this.call<HandOverRow[], { admin_id?: Id }>()('personnel/get_depart_duty')
}
