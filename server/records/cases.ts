import type { Code } from '../../src/api/base.ts'
import {
  CASE_STATUS_ENUM,
  CATEGORY_ENUM,
  CHARGE_TYPE,
  RISK_TYPE_ENUM,
  TYPE_AND_PAY_TYPE,
} from '../../src/api/case-enums.ts'
import type { CaseFormData, FeeSectionData } from '../../src/api/case-form-record.ts'
import type { FileRecord } from './files.ts'

export interface CaseMember {
  admin_id: number
  /** Codes of the option list project_role_list. */
  roles: number[]
  /** A code of the option list mandate_list; 0 for those who do not act for the client. */
  mandate: number
}

export type StoredCaseForm = Omit<CaseFormData, 'commit' | 'order_id'>

export interface Case {
  id: number
  name: string
  number: string
  /** A code of CATEGORY_ENUM. */
  category_id: number
  /** Ids of causes. */
  category_ids: number[]
  status: Code<typeof CASE_STATUS_ENUM>
  /** Codes of CLIENT_SOURCE and ENTRUST_TYPE_ENUM. */
  source: number
  bid_type: number
  /** Of the supervision tags. */
  case_levels: number[]
  is_batch: number
  /** Percent. */
  complete: number
  amount: number
  /** What earlier terms of its contract asked for in all. */
  former_fees: number
  accept_time: string
  /** When a court took it on; empty for all other business. */
  register_time: string
  end_case_time: string
  archive_time: string
  /** The service period of a contract by the year. */
  start_end_time: string[]
  /** What other business is about. */
  content: string
  digest: string
  contract_remark: string
  team: CaseMember[]
  /** Who has been told that he belongs to the team. */
  told_ids: number[]
  /** Who registered it, without having to belong to the team. */
  creator_id?: number
  /** Who engages the firm; nobody if the case was assigned. */
  mandator_ids: number[]
  /** Whom the case is about: they stand in its name and in court. */
  client_ids: number[]
  opposite_client_ids: number[]
  /** The electronic case file of an archived case. */
  dossier?: FileRecord
  /** What its form was filled with, beyond the above; cases from before the form have none. */
  form?: StoredCaseForm
}

declare module '../firm.ts' {
  interface Firm {
    cases: Guarded<Case>
    /** The cases that somebody follows, by the person's id. */
    stars: Map<number, Set<number>>
  }
}

const { PerennialConsultant, SpecialServices } = CATEGORY_ENUM
/** Engagements by the year. */
export const yearly: number[] = [PerennialConsultant, SpecialServices]

const { Quota, Risk } = CHARGE_TYPE
const { HalfRisk, Phase } = TYPE_AND_PAY_TYPE

/** Most clients pay at once or in instalments; these, by the id of their case, stage by stage or by success. */
export const unusualFees: Record<number, Partial<FeeSectionData> | undefined> = {
  5015: {
    charge_type: Quota,
    pay_type: Phase,
    amount: undefined,
    receive_list: [
      { step_id: 11, step_name: '一审', amount: 10_000 },
      { step_id: 12, step_name: '二审', amount: 8000 },
    ],
  },
  5023: {
    charge_type: Risk,
    pay_type: HalfRisk,
    amount: 5000,
    risk_type: RISK_TYPE_ENUM.Solid,
    risk_amount: 10_000,
  },
}
