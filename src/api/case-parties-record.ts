import type { Id, PageQuery } from './base'

/** A client or an opposite party as the pickers list and answer it. */
export interface ClientOption {
  id: number
  name: string
  /** With its middle hidden; empty while nobody has entered it. */
  id_number: string
  /** 1 a person, 2 an organisation. */
  type: number
  /** A code of `CLIENT_SOURCE`. */
  source: number
  /** The colleague who looks after the client. */
  admin_id: number
  admin_name: string
  admin_gender: number
}

/** Which clients or opposite parties are listed. */
export type ClientQuery = Partial<PageQuery> & {
  search?: string
  /** 1 clients, 2 opposite parties. */
  client_type?: number
  type?: number
  /** Who ordered the service that the case is for. */
  user_id?: Id
}

/** A client of a case, to whom money can be paid back. */
export interface CaseClientOption {
  id: number
  name: string
  type: number
  deposit_bank: string
  bank_account: string
  phone: string
}

/** Who speaks for a client. */
export interface CaseContact {
  /** The server's, or a temporary one that begins with "temp_". */
  id?: number | string
  name: string
  mobile: string
  is_main: number | boolean
  user_avatar?: string
  /** 1 when the case has this contact already. */
  is_forbid?: number
  client_name?: string
  /** Set by the contact picker. */
  isChecked?: boolean
  disabled?: boolean
  fromRequest?: boolean
}

/** The contacts of one client. */
export interface ClientContactModule {
  client_name: string
  contact_list: CaseContact[]
}

export interface ClientContactOption {
  id: number
  address: string
}

/** A party of a lawsuit, and who engages the firm for it. */
export interface LitigationClientRow extends Partial<Pick<ClientOption, 'source'>> {
  id: number | null
  name: string
  id_number: string
  mandator_id: number | null
  /** A code of `MADDATOR_CLIENT_RELATION_LIST`. */
  relation: number | null
  lawsuit_position: number | null
  admin_id: number | null
  admin_name: string
  admin_gender: number | null
  /** Added by hand, not taken over from the mandators. */
  _isAddClient?: boolean
}

export interface OppositeClientRow {
  id: number | null
  name: string
  lawsuit_position: number | null
}

/** A client as the page for new ones sends it. */
export interface ClientForm {
  type: number
  source: number | null
  gender: number
  client_status: number
  name: string
  common_phone: string
  id_number_type: number
  id_number: string
  /** The rest is an organisation's. */
  organization_type?: number | null
  org_type?: string
  contact_list?: (Pick<CaseContact, 'name' | 'mobile'> & { privacy_id: number })[]
}

/** Likewise, an opposite party. */
export interface OppositeForm {
  type: number
  name: string
  id_number: string
  gender: number
  /** An organisation's. */
  party_type?: number | null
  agent_name: string
  agent_phone: string
  agent_address: string
}

/** What `client.add` and `client.addOpposite` answer, and creation pages hand on with what was typed. */
export interface NewClient extends ClientOption {
  id_number_type: number
}

/** A company of the register whose name fits what was typed. */
export interface CompanySuggestion {
  corp_name: string
  creditcode: string
  org_type: string
}
