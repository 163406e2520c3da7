import type { ApprovalDetail } from '../../../src/api/approval-record.ts'
import { affairs } from './affairs.ts'
import { caseChanges } from './case-changes.ts'
import { caseEnds } from './case-ends.ts'
import { cases } from './cases.ts'
import { cooperations } from './cooperations.ts'
import { finance } from './finance.ts'
import type { Filler } from './form.ts'
import { personnel } from './personnel.ts'
import { projects } from './projects.ts'
import { stamps } from './stamps.ts'

/** By `approve_type`. */
export const fillers: Record<string, Filler<ApprovalDetail> | undefined> = {
  ...cases,
  ...caseEnds,
  ...caseChanges,
  ...projects,
  ...cooperations,
  ...affairs,
  ...stamps,
  ...finance,
  ...personnel,
}
