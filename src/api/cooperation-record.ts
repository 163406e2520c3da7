import type { ChangeItem, CooperationBody } from './approval-project-record'
import type { SealedFile } from './approval-record'
import type { Id } from './base'
import type { CaseFile, ContractFile } from './case-form-record'

/** A cooperation as its form sends it. */
export interface CooperationForm {
  id?: number
  number: string
  /** 1 business, 2 with an agreement of its own. */
  bid_type: number
  department_name: string
  client_ids: number[]
  name: string
  digest: string
  /** The first and the last day. */
  start_end_time: string[]
  amount: number | string
  /** The person in charge; "-" stands for nobody's name. */
  contractor: number | ''
  admin_name: string
  remark: string
}

/** A refused cooperation, to be put right. */
export interface CooperationEditInfo extends CooperationForm {
  id: number
  client_list: { id: number; name: string }[]
  contract_info: CaseFile[]
}

/** A cooperation that is applied for again, with its agreement. */
export type CooperationData = Omit<Partial<CooperationForm>, 'id'> & {
  id: Id
  contract_info: (CaseFile | ContractFile)[]
}

/** What an application to change a cooperation hands to its form. */
export interface CooperationDraft extends Omit<CooperationForm, 'client_ids' | 'start_end_time'> {
  client_list: { id: number; name: string }[]
  start_time: string
  renewal_time: string
  contract: CaseFile[]
}

/** What a change would alter. */
export interface CooperationChangeInfo {
  list: ChangeItem[]
  contract_info: SealedFile[]
  new_contract_info: SealedFile[]
}

/** A change as the form answers it. */
export interface PreparedCooperationChange {
  data: CooperationChangeInfo
  hasConflict: boolean
  form: CooperationForm & { start_time: string; end_time: string }
}

/** Everything that a change may say anew. */
export type CooperationChange = Partial<CooperationForm & Pick<CooperationBody, 'start_time' | 'end_time'>>

/** A change that is applied for, with the agreement about it. */
export type CooperationChangeData = Omit<CooperationChange, 'id'> & { id: Id; new_contract?: ContractFile[] }
