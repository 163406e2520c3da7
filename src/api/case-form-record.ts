import type { Code, Option, TreeOption } from './base'
import type { CASE_STATUS_ENUM } from './case-enums'
import type { CaseContact, ClientOption, LitigationClientRow, OppositeClientRow } from './case-parties-record'

/** An amount as typed: a number when it is whole, else a text; empty while nothing is entered. */
export type Amount = number | string

/** What every case has, whatever its sections. */
export interface CaseFormHead {
  /** A code of `CATEGORY_ENUM`. */
  category_id: number | null
  /** The causes. */
  category_ids: number[]
  /** A code of `ENTRUST_TYPE_ENUM`. */
  bid_type: number | null
  /** Of a criminal case. */
  nature: number | null
  /** Who appointed the firm. */
  agent_name: string
  /** The supervision tags, codes of `CASE_LEVEL_ENUM` among them. */
  case_level: number[]
  is_norm: 0 | 1 | null
  /** The appointed lawyers. */
  agent_admin_ids: number[]
  remark: string
  /** Only of a case that comes from an order. */
  pay_mode_type?: number | null
  amount?: Amount | null
}

export interface LitigationSectionData {
  formStatus: string
  category_ids: number[]
  /** The stages for which the firm is engaged. */
  agency_steps: number[]
  current_step: number | null
  mandator_client_list: ClientOption[]
  contact_list: CaseContact[]
  /** 1 when the first parties are the mandators themselves. */
  mandator_client_same: number
  client_list: LitigationClientRow[]
  /** 1 when nobody stands on the other side. */
  is_non_natural_opposite: number
  opposite_client_list: OppositeClientRow[]
}

export interface NonLitigationSectionData {
  content: string
  /** The first and the last day, or nothing. */
  start_end_time: string[]
  /** Companies that are bankrupt. */
  client_list: ClientOption[]
  mandator_client_list: ClientOption[]
  contact_list: CaseContact[]
  mandator_contact_client_id: number | null
  opposite_client_list: ClientOption[]
  address: string | null
  category_ids: number[]
  is_non_natural_opposite: number
}

/** A colleague who works on the case, as the record keeps it. */
export interface TeamMemberData {
  admin_id: number
  project_role_ids: number[]
  mandate?: number | null
  avatar?: string
  role_data?: Option[]
  mandate_text?: string
  admin_name?: string
}

export interface TeamSectionData {
  admin_list: TeamMemberData[]
  contractor: number | null
}

/** One band of a percentage fee, in units of 10,000 yuan; 0 as `max_value` leaves it open. */
export interface RiskBand {
  min_value: number
  max_value: Amount
  percent: Amount
}

/** An instalment, or the fee of a stage. */
export interface ReceiveItem {
  amount: Amount
  step_id?: number
  /** Stands for `step_id` in some stored stages. */
  code?: number
  step_name?: string
}

export interface FeeSectionData {
  /** Codes of `CHARGE_TYPE` and `TYPE_AND_PAY_TYPE`. */
  charge_type: number | null
  pay_type: number | null
  pay_mode_type: number | null
  pay_mode: number | null
  amount?: Amount | null
  receive_list?: ReceiveItem[]
  risk_type?: number | null
  risk_amount?: Amount
  refer_obj?: Amount
  risk_percent_info?: RiskBand[]
}

/** A contract, a letter or an attachment, as an upload list holds it. */
export interface CaseFile {
  id?: number
  filename: string
  filesize: number
  imagetype: string
  url: string
  fullurl?: string
  /** Where the server keeps what was uploaded here. */
  remoteUrl?: string
  /** How often the file is to be sealed. */
  paper_copies?: number | ''
}

/** A contract file as it is sent. */
export interface ContractFile {
  url: string
  paper_copies?: number
}

export interface ContractSectionData {
  is_norm?: 0 | 1 | null
  contract: ContractFile[]
  attachments?: { id: number; paper_copies?: number }[]
  attachments_info?: CaseFile[]
  paper_copies?: number | ''
}

/** Who gets money back after a change, and the changed contract. */
export interface RefundSectionData extends Omit<ContractSectionData, 'contract' | 'attachments_info'> {
  client_id: number | null
  /** The change may replace that client, whom nothing else would name then. */
  client_name: string
  name: string
  bank_name: string
  bank_account: string
  phone: string
  refund_remark: string
  new_contract: ContractFile[]
  new_contract_full?: CaseFile[]
  new_attachments_full?: CaseFile[]
}

/** What the form sends: its head with each section's part. */
export type CaseFormData = CaseFormHead &
  Partial<
    Omit<LitigationSectionData & NonLitigationSectionData, 'client_list' | 'opposite_client_list'> &
      TeamSectionData &
      FeeSectionData &
      ContractSectionData
  > & {
    /** A draft, or a case to be registered. */
    commit: 'save' | 'accept'
    client_list?: (LitigationClientRow | ClientOption)[]
    opposite_client_list?: (OppositeClientRow | ClientOption)[]
    order_id?: number
  }

type PartyLists = 'mandator_client_list' | 'client_list' | 'opposite_client_list'
type SentParty = Partial<Omit<LitigationClientRow, 'id'>> & Pick<LitigationClientRow, 'id'>

/** What the server takes of it: as much as is filled in, with the parties known by their ids. */
export type SentCase = Partial<Omit<CaseFormData, PartyLists> & Record<PartyLists, SentParty[]>>

/** What the form hands back to its opener: the files themselves as well. */
export type FilledCase = CaseFormData & { contract_info?: unknown; attachments_info?: unknown }

/** A stored case as the form takes it up again. */
export type CaseEditInfo = Omit<CaseFormData, 'commit'> & {
  id: number
  status: Code<typeof CASE_STATUS_ENUM>
  contract_info: CaseFile[]
  attachments_info: CaseFile[]
}

/** A stage of a lawsuit, with the positions that parties can have in it. */
export interface AgencyStepOption extends Option {
  children: Option[]
}

export interface CaseFormOptions {
  bid_type: TreeOption[]
  nature_list: Option[]
  case_level_list: TreeOption[]
  mandator_client_relation_list: Option[]
  industry: Option[]
  ownership_text: Option[]
  allot_status: Option[]
  /** The charge kinds with their ways of payment. */
  charge_type_to_pay_type_list: TreeOption[]
  risk_type: Option[]
  refer_obj_list: Option[]
  /** How a client pays, with the firm's accounts for it. */
  pay_mode: TreeOption[]
  /** `code` is a band's upper bound in units of 10,000 yuan, 0 for the open one; `max` its highest percentage. */
  risk_value_max_rate: { code: number; max: number }[]
}

/** What an order has fixed of its case. */
export type OrderCaseInfo = Partial<
  Omit<CaseFormData, 'commit'> & {
    is_vip: number
    duration: number
    duration_unit: 'day' | 'month' | 'year'
  }
>
