import type { TreeOption } from '../../src/api/base.ts'
import type { CaseFormOptions } from '../../src/api/case-form-record.ts'

declare module '../firm.ts' {
  interface Firm {
    /** The business categories in their groups. */
    caseTypes: TreeOption[]
    /** What only the form of a case offers. */
    caseFormOptions: Omit<CaseFormOptions, 'case_level_list' | 'industry' | 'ownership_text' | 'allot_status'>
  }
}
