/*
 * Declares the calls that move, copy, rename, delete and share entries of the shared document
 * libraries. Entries are named by id, and a target folder by pid.
 */
import { BaseApi, type Id } from './base'
import type { EntryInfo } from './library-record'

/** A text with the link, or the address of a picture with its code. */
export type SharedDocument = { content: string } | ShareQrcode

export interface ShareQrcode {
  qr_code: string
  expires_day: number
}

export class DocsApi extends BaseApi {
  constructor() {
    super('docs')
  }

  /**
   * One path serves both moving and copying, and is_copy tells them apart, so a wrong flag changes
   * what happens to the source entries.
   */
  docShareMoveCopy = this.call<
    unknown,
    { is_copy: number; name?: string; relate_id?: Id; relate_type?: number; ids: number[]; pid: number }
  >()('docs/doc_share/move_copy')
  docShareInfo = this.call<EntryInfo, { id: Id }>()('docs/doc_share/info')
  docShareAddMyDir = this.call<unknown, { id: Id; relate_type: number; relate_id: Id; name: string }>()(
    'docs/doc_share/add_my_dir',
  )
  docShareRename = this.call<unknown, { id: Id; name: string }>()('docs/doc_share/rename')
  docShareDel = this.call<unknown, { ids: number[] }>()('docs/doc_share/del')
  /**
   * The answer is one of two shapes without a common tag, so test for content or qr_code before
   * reading either.
   */
  docsShareAddShare = this.call<
    SharedDocument,
    {
      attachment_id: Id
      type: number
      expires_day: number
      from_system: number
      code: string
      switch_code: number
    }
  >()('docs/docs_share/add_share')
  docShareUploadMyDoc = this.call<unknown, { id: Id; relate_type: number; relate_id: Id; ids: number[] }>()(
    'docs/doc_share/upload_my_doc',
  )
}
