import { BaseApi } from './base'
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

  docShareMoveCopy = this.call()('docs/doc_share/move_copy')
  docShareInfo = this.call<EntryInfo>()('docs/doc_share/info')
  docShareAddMyDir = this.call()('docs/doc_share/add_my_dir')
  docShareRename = this.call()('docs/doc_share/rename')
  docShareDel = this.call()('docs/doc_share/del')
  docsShareAddShare = this.call<SharedDocument>()('docs/docs_share/add_share')
  docShareUploadMyDoc = this.call()('docs/doc_share/upload_my_doc')
}
