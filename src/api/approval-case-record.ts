import type { ApprovalDetail, ApprovalHeader, LabelItem, PlainItem, SealedFile } from './approval-record'
import type { Amount, ContractSectionData, FeeSectionData, TeamSectionData } from './case-form-record'
import type { ClientOption } from './case-parties-record'
import type { CaseBaseInfo, CaseChange } from './case-record'
import type { FileRecord } from './upload'

/** A case as its card shows it. */
export interface CaseCard {
  category_id?: number
  category_name: string
  name: string
  number: string
}

/** An instalment, or what is due for a stage. */
export interface Receive {
  amount: Amount
  step_name?: string
}

/** The fee of a case as the server words it; the codes are those of the case form. */
export interface FeeInfo {
  charge_type_text?: string
  risk_type_text?: string
  pay_type?: number
  /** The whole fee, or the basic part of one that depends on success. */
  amount?: Amount | null
  receive_list?: Receive[]
  risk_type?: number
  risk_amount?: Amount
  /** What the percentages are taken of. */
  refer_obj_text?: string
  risk_percent_info?: { risk_value_type_text: string; percent: Amount }[]
}

/** What a client gets back. */
export interface RefundTerms {
  amount?: Amount | null
  risk_amount?: Amount | null
  receive_list?: Receive[]
  /** With 3 it goes to the account named here. */
  refund_mode: number
  refund_mode_text: string
  client_name?: string
  name?: string
  bank_name?: string
  bank_account?: string
  phone?: string
}

export interface ClientInfo {
  list: { field: string; label: string; value: { name: string }[] }[]
  mandator_client_relation_text?: string
}

interface FilingParty {
  id: number
  name: string
  lawsuit_position?: number | null
}

/** The filing of a case. */
export interface AcceptApproval
  extends
    ApprovalDetail,
    CaseCard,
    FeeInfo,
    Omit<CaseBaseInfo, keyof CaseCard | 'client_list' | 'mandator_client_list' | 'opposite_client_list'> {
  project_id: number
  category_id: number
  category_ids: number[]
  current_step: number | null
  agency_steps: number[]
  client_list?: (FilingParty & { type: number })[]
  mandator_client_list?: (FilingParty & { type: number })[]
  opposite_client_list?: (FilingParty & { type: number })[]
  contract_info: SealedFile[]
  contract_remark?: string
  is_norm_text: string
  attachments_info?: SealedFile[]
  remark: string
}

export interface CaseChangeBody {
  case_info: CaseCard
  /** Each part is there when it changes. */
  change_list?: CaseChange[]
  contract_info?: SealedFile[]
  new_contract_info?: SealedFile[]
  is_norm?: number
  attachments_info?: SealedFile[]
  new_attachments_info?: SealedFile[]
  old_amount_info?: FeeInfo
  new_amount_info?: FeeInfo
  pay_type?: number
  refund_info?: RefundTerms
  remark: string
}

/** What a renewal changes, as the case form takes it. */
export type RenewalTerms = Partial<
  FeeSectionData & TeamSectionData & Pick<ContractSectionData, 'is_norm' | 'paper_copies'>
>

export interface RenewalApproval extends ApprovalDetail, CaseCard {
  project_id: number
  mandator_client_list?: ClientOption[]
  renewal_info: FeeInfo & {
    /** The first and the last day. */
    start_end_time?: string[]
    data?: RenewalTerms
    contract_info?: SealedFile[]
  }
  remark?: string
}

export interface AmountChange {
  amount: Amount
  receive_list?: Receive[]
}

/** What a termination and a reduction have in common: what is asked for, and what that changes. */
export interface FeeCut extends Pick<FeeInfo, 'pay_type' | 'amount' | 'risk_amount' | 'receive_list'> {
  amount_info?: { invoice_amount: Amount; receipt_amount: Amount }
  old_basic_amount?: AmountChange
  new_basic_amount?: AmountChange
  old_risk_amount?: AmountChange
  new_risk_amount?: AmountChange
  refund_info?: RefundTerms
  remark?: string
}

export interface TerminationBody extends FeeCut {
  case_info: CaseCard
  approve_info: PlainItem[]
  /** A code of `TYPE_LIST_ENUM`. */
  type: number
  attachment_label?: string
  attachment_info?: FileRecord[]
  paper_copies?: number | null
  refund_attachments_info?: FileRecord[]
  /** Three rows for each invoice that is to come back. */
  invoice_info?: PlainItem[]
}

export interface DerateApproval extends ApprovalDetail, CaseCard, FeeCut {
  derate_reason: string
  type_text: string
  attachments_info?: FileRecord[]
  refund_attachments_info?: FileRecord | ''
}

export interface CaseSummary {
  case_info: CaseCard
  basic_info: LabelItem[]
  client_info: ClientInfo
  remark?: string
}

export interface CaseEndBody extends CaseSummary {
  approve_info: LabelItem[]
  /** The date is when the document took effect. */
  attachment_info: (FileRecord & { date?: string })[]
}

export interface EndStepBody extends CaseSummary {
  attachment_label: string
  attachment_info: FileRecord[]
}

export interface PostponeBody extends CaseSummary {
  /** How often it was put off, and may still be. */
  postpone_count: number
  surplus_count: number
  report_expire_day: number
}

export interface ArchiveApproval extends ApprovalDetail, CaseCard, Omit<CaseBaseInfo, keyof CaseCard> {
  attachments_info?: FileRecord
  remark?: string
}

/** Somebody wants to borrow the signed contract of a case. */
export interface ContractBorrowingRecord {
  header: ApprovalHeader
  admin_name: string
  list: FileRecord[]
  /** The viewer hands the contract out, and has not done so yet. */
  input: boolean
}

export interface ArchiveBorrowBody extends CaseCard {
  admin_name: string
  /** The reason. */
  remark: string
  type_text: string
  day: number
}
