import type { CaseChange } from '../../src/api/case-record.ts'

export type Value = CaseChange['value']

/** What was changed in a case after it was accepted. */
export interface CaseAmendment {
  project_id: number
  /** Whether the case's own data or the engagement's. */
  type: 'base' | 'client'
  label: string
  /** Whether the values are members of the team, parties or plain texts. */
  kind: 'lawyer' | 'client' | 'text'
  before: Value
  after: Value
  /** Seconds. */
  createtime: number
}

declare module '../firm.ts' {
  interface Firm {
    caseAmendments: Guarded<CaseAmendment>
  }
}
