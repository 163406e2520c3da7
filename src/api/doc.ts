import type { DocChangeApproval, StampApproval } from './approval-affairs-record'
import { BaseApi, type Option } from './base'
import type { SealInfo } from './esign'
import type { LibraryContent } from './library-record'
import type { DocumentRestart, SealApplication } from './seal-record'
import type { FileRecord } from './upload'

/** Opens the machine that holds the firm's seals. */
export interface StampPassword {
  password: string
  valid_hour: number
  end_time_text: string
}

export class DocApi extends BaseApi {
  constructor() {
    super('doc')
  }

  getElectronicSealInfo = this.call<SealInfo>()('doc/get_electronic_seal_info')
  cancelElectronic = this.call()('doc/cancel_electronic')
  docDownloadZip = this.call<FileRecord>()('doc/doc_download_zip')
  uploadMyDoc = this.call()('doc/upload_my_doc')
  detailStampForApp = this.call<StampApproval>()('doc/detail_stamp_for_app')
  detailChangeForApp = this.call<DocChangeApproval>()('doc/detail_change_for_app')
  detailRevokeForApp = this.call()('doc/detail_revoke_for_app')
  getMyList = this.call<LibraryContent>()('doc/get_my_list_for_app')
  addDirApp = this.call()('doc/add_dir_app')
  delDirApp = this.call()('doc/del_dir_app')
  uploadDocApp = this.call()('doc/upload_doc_app')
  detailStamp = this.call<SealApplication>()('doc/detail_stamp')
  sealList = this.call<Option[]>()('doc/get_seal_list')
  applyStamp = this.call<SealApplication>()('doc/apply_stamp')
  stamp = this.call()('doc/stamp')
  detailChange = this.call<DocumentRestart>()('doc/detail_change')
  change = this.call()('doc/change')
  detailRevoke = this.call<DocumentRestart>()('doc/detail_revoke')
  revoke = this.call()('doc/revoke')
  cancelStamp = this.call()('doc/cancel_stamp')
  showConfirm = this.call()('doc/show_confirm')
  getStampPassword = this.call<StampPassword>()('doc/stamp_password')
  deleteDoc = this.call()('doc/del_doc')
  appendStamp = this.call()('doc/append_stamp')
}
