import type { Option } from './options.ts'

export const stageStatus = { underWay: 1, waiting: 2, over: 3 }

/** A stage that a kind of lawsuit can have, with the positions of its parties. */
export interface AgencyStep extends Option {
  children: Option[]
}

export interface LawsuitStage {
  id: number
  project_id: number
  /** A code of the category's steps. */
  step: number
  /** One of stageStatus. */
  status: number
  /** Codes by the party's id. */
  positions: Record<number, number>
  site: string
  site_case_number: string
  /** Each with a code of the option list court_member_type. */
  bench: { court_member_type: number; id: number; name: string }[]
}

declare module '../firm.ts' {
  interface Firm {
    /** By the case's category. */
    agencySteps: Record<number, AgencyStep[]>
    lawsuitStages: Guarded<LawsuitStage>
  }
}
