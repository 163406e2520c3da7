/** Whom the firm talks to about a case. */
export interface CaseContactRecord {
  id: number
  project_id: number
  name: string
  mobile: string
  is_main: number
}

declare module '../firm.ts' {
  interface Firm {
    caseContacts: Guarded<CaseContactRecord>
  }
}
