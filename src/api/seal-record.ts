import type { FileRecord } from './upload'

/** A document for which a seal is asked. */
export interface SealDocument extends FileRecord {
  category_name: string
  /** A letter, which has recipients. */
  need_accept_name: boolean
  accept_names: string[]
  /** How often it is to be sealed. */
  paper_copies: number | string
  /** The case whose parties can get it. */
  project_id: number
  project_name: string
}

export interface SealApplication {
  doc_info: SealDocument[]
  approve_type: string
  /** 0 unless all documents belong to a case. */
  project_id: number
  remark?: string
}

/** A document that went through a seal application. */
export interface SealedDocument extends FileRecord {
  /** 1 electronic, 2 on paper. */
  stamp_type: number
  /** 1 until it is sealed. */
  stamp_status: number
  paper_copies: number
  /** What is to take its place. */
  new_doc?: FileRecord
}

/** A replacement or a revocation of sealed documents that came back. */
export interface DocumentRestart {
  doc_info: SealedDocument[]
  approve_type: string
  remark: string
  /** Of a revocation. */
  revoke_reason?: string
}
