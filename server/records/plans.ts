import type { BudgetSubject } from '../../src/api/plan-record.ts'

declare module '../firm.ts' {
  interface Firm {
    /** What departments may plan to spend money on. */
    budgetSubjects: BudgetSubject[]
  }
}
