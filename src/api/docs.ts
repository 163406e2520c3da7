import { BaseApi } from './base'

export class DocsApi extends BaseApi {
  constructor() {
    super('docs')
  }

  docShareMoveCopy = this.call()('docs/doc_share/move_copy')
  docShareInfo = this.call()('docs/doc_share/info')
  docShareAddMyDir = this.call()('docs/doc_share/add_my_dir')
  docShareRename = this.call()('docs/doc_share/rename')
  docShareDel = this.call()('docs/doc_share/del')
  docsShareAddShare = this.call()('docs/docs_share/add_share')
  docShareUploadMyDoc = this.call()('docs/doc_share/upload_my_doc')
}
