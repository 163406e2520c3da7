/** Who speaks for a client. */
export interface ClientContact {
  id: number
  client_id: number
  name: string
  mobile: string
  email: string
  address: string
  is_main: number
}

/**
 * Merges into Firm for the type checker only; it creates no list at run time.
 */
declare module '../firm.ts' {
  interface Firm {
    clientContacts: Guarded<ClientContact>
  }
}
