export interface Account {
  mobile: string
  password: string
  /** Empty until its owner sets one. */
  transaction_password: string
  /** Since it was last right. */
  wrong_trade_tries: number
  /** A new device must wait until a trusted one lets it in. */
  guarded: boolean
  closed: boolean
}

/** A device that has signed in or wants to. */
export interface Device {
  id: number
  mobile: string
  client_id: string
  name: string
  type: 'PC' | 'APP'
  /** Where its internet address belongs to. */
  place: string
  /** -1 refused, 0 waits for an answer, 1 let in once, 2 trusted. */
  auth_type: number
  /** The password or code was right, and no token was given for it yet. */
  entering: boolean
  /** When it last asked to sign in, and when it was let in; seconds. */
  asked_at: number
  entered_at?: number
}

export interface Session {
  person_id: number
  device_id: number
  im_user_sig: string
}

declare module '../firm.ts' {
  interface Firm {
    accounts: Account[]
    devices: Guarded<Device>
    /** By token. */
    sessions: Map<string, Session>
    /** The mobile numbers for which a phone's operator or WeChat has vouched, by code. */
    vouchers: Map<string, string>
  }
}
