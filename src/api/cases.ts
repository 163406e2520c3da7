import { app, BaseApi, type Page, type Id } from './base'
import type { AllotMember, AllotShare } from './case-finance-record'
import type { Amount } from './case-form-record'

/** A received payment whose fee is shared among the case team. */
export interface AllotItem {
  id: number
  project_id: number
  name: string
  number: string
  category_name: string
  pay_name: string
  receipt_amount: number
  receipt_time_text: string
  /** 1 not allotted, 2 to be confirmed, 3 allotted. */
  status: number | string
  status_text: string
  button_option: { allot?: boolean; allot_again?: boolean; detail?: boolean }
}

/** What came in for a case, what the firm keeps of it, and what is shared out; rates are percentages. */
export interface AllotFigures {
  project_info: { id: number; category_name: string; name: string; number: string }
  final_amount: Amount
  /** Below 0 for a refund. */
  receipt_amount: Amount
  lawfirm_rate: Amount
  lawfirm_amount: Amount
  can_allot_rate: Amount
  can_allot_amount: Amount
}

/** A member of the case team, with the part set so far. */
export interface AllotMemberRow extends Omit<AllotMember, 'rate' | 'amount'> {
  relate_id: number
  rate?: Amount | null
  amount?: Amount | null
}

export interface AllotData extends AllotFigures {
  /** Whether a department gets what the team leaves. */
  has_department_rate: boolean
  member_list: AllotMemberRow[]
}

export interface BatchAllotData {
  /** Each with the id of its payment and the name of its case. */
  list: (AllotData & { id: number; name: string })[]
  can_allot_amount?: Amount
}

export interface AllotDepartment {
  id: number
  name: string
}

export interface AllotDetailRecord extends AllotFigures {
  id: number
  /** As in `AllotItem`. */
  status: number
  pay_name: string
  receipt_time_text: string
  member_list: AllotMember[]
  department?: AllotShare
  /** Whether the viewer may confirm or return it. */
  operate: boolean
  /** What asks the viewer for that, of how the payment is shared out now. */
  todo_id?: number
}

/** How a payment is shared out. */
export interface AllotmentData {
  id: number
  /** Gets what the team leaves. */
  department_id?: number
  member_list: Pick<AllotMemberRow, 'relate_id' | 'rate' | 'amount'>[]
}

export class CasesApi extends BaseApi {
  constructor() {
    super('cases', app)
  }

  getAllotDetailRequest = this.call<AllotDetailRecord, { id?: Id }>()('api/cases/project_allot/allot_detail')
  getAllotListRequest = this.call<
    Page<AllotItem>,
    {
      status?: number[]
      category_id?: number[]
      start_end_time?: string[]
      page: number
      pageSize?: number
      page_size?: number
      search?: string
    }
  >()('api/cases/project_allot/get_list')
  /** Reads by the id of a to-do; with a `status` it confirms (2) or returns (3) the record of that id, as its `todo_id` asks. */
  getAllotDetailTodoRequest = this.call<
    AllotDetailRecord | null,
    { id?: Id; todo_id?: Id; status?: number }
  >()('api/cases/project_allot/allot_detail_todo')
  allotOperateRequest = this.call()('api/cases/project_allot/allot_operate')
  getAllotDataRequest = this.call<AllotData, { id: Id }>()('api/cases/project_allot/get_allot_data')
  getAllotDepartmentListRequest = this.call<AllotDepartment[], { id: Id }>()(
    'api/cases/project_allot/get_allot_department_list',
  )
  allotRequest = this.call<
    { wait_confirm_count?: number } | null,
    { list: AllotmentData[]; transaction_password: string }
  >()('api/cases/project_allot/allot')
  getBatchAllotDataRequest = this.call<BatchAllotData, { ids: number[] }>()(
    'api/cases/project_allot/get_batch_allot_data',
  )
}
