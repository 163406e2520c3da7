import type { ColumnNode } from '../../src/api/content-form-record.ts'

interface CreationTag {
  id: number
  name: string
  update_time: number
}

declare module '../firm.ts' {
  interface Firm {
    /** What articles and videos are filed under, in two levels. */
    creationColumns: ColumnNode[]
    creationTags: CreationTag[]
  }
}
