import type { CaseCard, FeeInfo } from './approval-case-record'
import type { SealedFile } from './approval-record'
import type { Id, Option } from './base'
import type {
  Amount,
  CaseFile,
  CaseFormData,
  FeeSectionData,
  ReceiveItem,
  RefundSectionData,
} from './case-form-record'
import type { CaseChange } from './case-record'

/** What a change of the fee gives back, beside what was received. */
export interface RefundFigures {
  amount: number
  receipt_amount: number
  receipt_list: { step_id: number; step_name: string; amount: number; receipt_amount: number }[]
  risk_amount: number
  receipt_risk_amount: number
  receipt_basic_amount: number
}

/** A running case as its change application reads it. */
export interface ChangeApplyData
  extends CaseCard, Pick<FeeSectionData, 'amount' | 'receive_list' | 'risk_type'> {
  id: number
  /** The case, added by the change application. */
  _projectId: number
  is_norm?: 0 | 1 | null
  pay_type: number
  /** Received so far, in all and by stage. */
  receipt_amount: number
  receipt_list: { step_id: number; step_name: string; amount: number }[]
  basic_amount: number
  risk_amount: number
  should_risk_amount?: number
  /** With 3 the payee has to be named. */
  refund_mode: number
  refund_mode_text: string
  button_option?: Record<string, boolean>
  /** The last change was turned down; since then, conflicts of interest may have come up. */
  was_refused?: boolean
  amount_info?: { invoice_amount: number; receipt_amount: number }
}

/** What a change would alter. */
export interface CaseChangeInfo {
  /** Before and after of each field. */
  list: CaseChange[]
  contract_type_name: string
  /** There when the contract changes; the firm's own has no file yet. */
  contract_info?: SealedFile[]
  new_contract_info?: SealedFile[]
  is_norm: 0 | 1 | null
  paper_copies: number | ''
  /** There when they change. */
  attachments_info?: SealedFile[]
  new_attachments_info?: SealedFile[]
  /** There when the fee changes. */
  old_amount_info?: FeeInfo
  new_amount_info?: FeeInfo
}

/** What the case form sends of a change. */
export type ChangedCase = Partial<Omit<CaseFormData, 'contract'> & RefundSectionData>

/** A change as the case form prepares it, with what it alters and gives back. */
export interface PreparedChange {
  changeList: CaseChangeInfo
  formData: ChangedCase
  changeRefundData?: RefundFigures | null
  /** It alters what the contract names, which therefore changes as well. */
  touchesContract?: boolean
}

type Payee = Pick<RefundSectionData, 'client_id' | 'name' | 'bank_name' | 'bank_account' | 'phone'>

/** A change that was applied for. */
export interface ChangeApprovalDetail {
  project_id: number
  change_data: ChangedCase & { new_contract_info?: CaseFile[]; new_attachments_info?: CaseFile[] }
  refund_info?: Partial<Pick<RefundSectionData, 'bank_name' | 'bank_account' | 'phone' | 'refund_remark'>>
  /** Of the application; the case's own stands in its data. */
  remark: string
  extra_paper_copies?: number | null
  category_id: number
  category_ids: number[]
  client_list?: { id: number }[]
  mandator_client_list?: { id: number }[]
  opposite_client_list?: { id: number }[]
}

/** What is asked for when a case ends early, is voided or costs less. */
export interface UnwindForm extends Payee, Pick<RefundSectionData, 'refund_remark'> {
  /** A code of `TYPE_LIST_ENUM`. */
  type: number | null
  unwind_reason_type: number | null
  revoke_reason: string
  derate_reason: string
  /** How much of the fee is no longer due: of the basic part, of the one by success, or by stage. */
  amount: Amount
  risk_amount: Amount
  receive_list: ReceiveItem[]
  paper_copies: number | string
}

/** An application of this kind as it is sent. */
export interface UnwindData extends Partial<UnwindForm> {
  /** The case. */
  id: Id
  approve_type?: string
  remark?: string
  /** The address of the agreement that ends the contract, else the ids of the documents. */
  attachments?: string | { id?: number }[]
  refund_attachments?: string
  return_invoice_ids: number[]
  order_refund_id?: number
}

/** What a case offers for it. */
export interface UnwindApplyOptions {
  type_list: Option[]
  unwind_reason_type_list: Option[]
  receive_list: { invoice_amount: string }[]
  invoice_list: {
    id: number
    invoice_type_text: string
    invoice_time: string
    number: string
    amount: Amount
  }[]
}

/** An application of this kind that is filled in already. */
export interface UnwindRestartRecord
  extends
    Partial<Omit<UnwindForm, 'name' | 'type' | 'refund_remark'>>,
    Partial<Pick<RefundSectionData, 'refund_remark'>> {
  type: number
  refund_name?: string
  remark: string
  attachments_info?: CaseFile[]
  refund_amount?: number | null
  /** Those that come back. */
  invoice_list?: { id: number }[]
  order_refund_id?: number
  /** The service order whose client wants the money back. */
  order_id?: number
}

/** A client's wish to get the money for a service order back. */
export interface CaseRefundInfo extends UnwindRestartRecord {
  refund_mode: number
  refund_mode_text: string
}
