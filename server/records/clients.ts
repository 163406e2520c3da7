/** A client of the law firm, or a party on the other side. */
export interface Client {
  id: number
  /** Which law firm has entered it. */
  lawfirm_id: number
  name: string
  /** 1 a person, 2 an organisation. */
  type: number
  /** 1 a client, 2 an opposite party. */
  client_type: number
  /** As shown, with its middle hidden; empty while nobody has entered it. */
  id_number: string
  phone: string
  /** A code of `CLIENT_SOURCE`. */
  source: number
  /** The colleague who brought the client. */
  admin_id: number
  /** Codes of the options of the same name; 0 for people. */
  industry: number
  ownership_text: number
  deposit_bank: string
  bank_account: string
}

declare module '../firm.ts' {
  interface Firm {
    clients: Guarded<Client>
  }
}
