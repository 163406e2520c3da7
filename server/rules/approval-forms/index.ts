import type { ApprovalDetail } from '../../../src/api/approval-record.ts'
import { affairs } from './affairs.ts'
import { caseChanges } from './case-changes.ts'
import { cases } from './cases.ts'
import { finance } from './finance.ts'
import type { Filler } from './form.ts'
import { personnel } from './personnel.ts'
import { projects } from './projects.ts'

/** By `approve_type`. */
export const fillers: Record<string, Filler<ApprovalDetail> | undefined> = {
  ...cases,
  ...caseChanges,
  ...projects,
  ...affairs,
  ...finance,
  ...personnel,
}
