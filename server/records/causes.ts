import type { TreeOption } from '../../src/api/base.ts'

declare module '../firm.ts' {
  interface Firm {
    /** What cases of a category can be about, by the category. */
    causes: Record<number, TreeOption[]>
  }
}
