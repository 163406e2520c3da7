/*
 * Shapes the approvals of bids and cooperations. The bid bodies are plain interfaces built on
 * `BidInfo` and `BidFlags`, while the cooperation approvals are wrapped in `ApprovalWith` and each
 * add to `CooperationBody` only what their own step needs.
 */
import type { ApprovalWith, SealedFile } from './approval-record'
import type { BidFlags, BidInfo, ConsociationRecord } from './bid-record'

export interface BidBody extends BidInfo, BidFlags {
  contract_type_text: string
  contract_info: SealedFile[]
  remark?: string
}

export interface BidEndBody extends Omit<BidBody, 'contract_type_text' | 'contract_info'> {
  revoke_reason: string
}

/** Something of a cooperation that changes: texts, or parties. */
export interface ChangeItem {
  /** 1 before, 2 after. */
  type: number | string
  label: string
  /**
   * Test for a string first, then look at the first item to tell texts from parties; an empty
   * array fits either.
   */
  value?: string | string[] | { name: string; lawsuit_position_text?: string; relation_text?: string }[]
  is_client?: boolean
}

export interface CooperationBody extends ConsociationRecord {
  id: number
  client_list: { id: number; name: string }[]
  contractor: number
  department_name: string
  start_time: string
  end_time: string
  /** 1 business cooperation, 2 one with an agreement. */
  bid_type: number
  number: string
  remark?: string
}

export type CooperationApproval = ApprovalWith<CooperationBody & { contract_info?: SealedFile[] }>

export type CooperationChangeApproval = ApprovalWith<
  CooperationBody & {
    change_list?: ChangeItem[]
    contract_info?: SealedFile[]
    new_contract_info?: SealedFile[]
  }
>

/**
 * The new contract must be there for a renewal, whereas a change may come without one.
 */
export type CooperationRenewalApproval = ApprovalWith<
  CooperationBody & { renewal_time?: string; new_contract_info: SealedFile[] }
>

export type CooperationEndApproval = ApprovalWith<CooperationBody & { revoke_reason: string }>
