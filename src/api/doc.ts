/*
 * Declares the calls for a user's documents: browsing and filing them, and having them sealed,
 * changed or revoked. Each field of the class is a function built by the inherited call, whose
 * first pair of brackets carries the answer and request types and whose second takes the server
 * path. Fields are set only once super() has returned, so the base class is ready by then. The
 * class adds no state of its own; a caller carries ids from one answer into the next request.
 */
import type { DocChangeApproval, StampApproval } from './approval-affairs-record'
import { BaseApi, type Option, type Id, type PageQuery } from './base'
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

  /**
   * The answer holds the branch, file id and signatories that EsignApi's electronicSeal takes, but
   * no att_id, which the caller must add.
   */
  getElectronicSealInfo = this.call<SealInfo, { id: Id }>()('doc/get_electronic_seal_info')
  cancelElectronic = this.call<unknown, { id: Id }>()('doc/cancel_electronic')
  docDownloadZip = this.call<FileRecord, { list: { id: number; relate_type?: number }[] }>()(
    'doc/doc_download_zip',
  )
  uploadMyDoc = this.call<unknown, { doc_info: { id: number; category_id: number }[]; relate_id: Id }>()(
    'doc/upload_my_doc',
  )
  /**
   * Answers a StampApproval, while detailStamp answers a SealApplication, so a page can't swap one
   * for the other.
   */
  detailStampForApp = this.call<StampApproval, { id: Id }>()('doc/detail_stamp_for_app')
  detailChangeForApp = this.call<DocChangeApproval, { id: Id }>()('doc/detail_change_for_app')
  detailRevokeForApp = this.call()('doc/detail_revoke_for_app')
  getMyList = this.call<
    LibraryContent,
    Partial<PageQuery> & {
      pid?: number
      search?: string
      order_field?: string
      order_sort?: string
      is_file?: 0 | 1
    }
  >()('doc/get_my_list_for_app')
  addDirApp = this.call<unknown, { pid: number; name: string }>()('doc/add_dir_app')
  delDirApp = this.call<unknown, { ids: { id: number; type?: number }[] }>()('doc/del_dir_app')
  uploadDocApp = this.call<unknown, { pid: number; doc_info: { id: number; category_id: number }[] }>()(
    'doc/upload_doc_app',
  )
  detailStamp = this.call<SealApplication, { id: Id }>()('doc/detail_stamp')
  sealList = this.call<Option[]>()('doc/get_seal_list')
  /**
   * Answers in the same shape as detailStamp, so one form can read both; what the user fills in
   * goes out through stamp.
   */
  applyStamp = this.call<SealApplication, { ids: number[] }>()('doc/apply_stamp')
  stamp = this.call<
    unknown,
    {
      stamp_type?: number
      doc_info: { id: number; accept_names: string[]; paper_copies: string | number }[]
      category_id?: number | null
      /**
       * Must be named even when no seal is chosen, so null has to be passed; category_id may be
       * left out.
       */
      seal_id: number | null
      remark: string
    }
  >()('doc/stamp')
  detailChange = this.call<DocumentRestart, { id?: Id }>()('doc/detail_change')
  change = this.call<unknown, { remark: string; doc_info: { id: number; url: string }[] }>()('doc/change')
  detailRevoke = this.call<DocumentRestart, { id?: Id }>()('doc/detail_revoke')
  revoke = this.call<unknown, { doc_info: { id: number }[]; revoke_reason: string; remark: string }>()(
    'doc/revoke',
  )
  cancelStamp = this.call<unknown, { id: Id }>()('doc/cancel_stamp')
  showConfirm = this.call()('doc/show_confirm')
  getStampPassword = this.call<StampPassword, { id: Id }>()('doc/stamp_password')
  deleteDoc = this.call()('doc/del_doc')
  appendStamp = this.call()('doc/append_stamp')
}
