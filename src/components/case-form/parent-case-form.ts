import type { InjectionKey } from 'vue'
import type {
  AgencyStepOption,
  CaseFormHead,
  CaseFormOptions,
  LitigationSectionData,
  NonLitigationSectionData,
  OrderCaseInfo,
} from '@/api/case-form-record'
import type { ClientOption } from '@/api/case-parties-record'
import type { PartyKind } from '@/api/profit-clash-record'

/** What a host calls on each of its sections. */
export interface FormSection<Data> {
  /** Rejects with the first fault, `{ firstError: { message } }`. */
  validateForm(): Promise<unknown>
  /** The section's part of the record that is sent. */
  getFormData(): Data
  /** Takes what it needs from a stored record. */
  setFormData(record: object): void
  resetForm(): void
}

/** What the team, fee, contract and refund sections ask of the page that holds them. */
export interface ParentCaseForm {
  /** Changes as the user types. */
  form: Partial<Pick<CaseFormHead, 'bid_type'>>
  /** Empty unless the case comes from an order. */
  orderInfoData: OrderCaseInfo
  /** While a case is changed: whether something was touched that its contract names. */
  updateContract?: boolean
  /** The section of the parties that is on screen. */
  litigationForm?: {
    form: Pick<LitigationSectionData, 'mandator_client_list'>
    /** All stages, and those for which the firm is engaged. */
    agencyStepOptionList: AgencyStepOption[]
    currentStepOptionList: AgencyStepOption[]
  } | null
  nonLitigationForm?: { form: Pick<NonLitigationSectionData, 'mandator_client_list'> } | null
}

/** The case form itself, on which alone the parties' sections stand. */
export interface CaseFormHost extends ParentCaseForm {
  form: CaseFormHead
  pageOptions: { fromOrder?: boolean; user_id?: number; isChange?: boolean }
  selectOptions: Partial<Pick<CaseFormOptions, 'mandator_client_relation_list'>>
  teamForm: {
    /** Tells whether the contractor is shown. */
    handleVisibleContractor(): boolean
    setContractor(client?: Pick<ClientOption, 'admin_id' | 'admin_name'>): void
    resetForm(): void
  } | null
  /** Checks the parties of one kind for conflicts of interest; an empty list takes their tips away. */
  triggerProfitClashCheck(parties: Partial<Record<PartyKind, number[]>>): void
  resetPaymentForm(): void
}

const key = Symbol('$parentCaseForm')
export const $parentCaseForm: InjectionKey<ParentCaseForm> = key
/** The same host, for what only the case form offers. */
export const $caseForm: InjectionKey<CaseFormHost> = key
