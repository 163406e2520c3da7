import type { FileRecord } from './files.ts'

/** What a law firm has published to its members. */
export interface PublicNotice {
  id: number
  lawfirm_id: number
  title: string
  from_site: string
  /** Markup. */
  content: string
  doc_list: FileRecord[]
}

declare module '../firm.ts' {
  interface Firm {
    publicNotices: PublicNotice[]
  }
}
