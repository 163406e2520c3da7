import type { ApplicantRecord, MaintainOptions, SavedPayee } from './application-record'
import type {
  BorrowBody,
  ClaimBody,
  MaintainBody,
  PayoutBody,
  PurchaseBody,
  ReimburseBody,
} from './approval-finance-record'
import type { LeaveBody, RecruitmentBody, WorkerBody } from './approval-personnel-record'
import type {
  ApplicationGroup,
  ApprovalKindNode,
  ApprovalRecord,
  ApprovalStatusOption,
  ApprovalWith,
  QuickPhrase,
} from './approval-record'
import { app, BaseApi, type Page } from './base'
import type { LeaveRestart, RecruitmentRestart, WorkerInfo, WorkerRestart } from './personnel-record'

export class ApproveApi extends BaseApi {
  constructor() {
    super('approve')
  }

  detailLeaveOfficeForApp = this.call<ApprovalWith<LeaveBody>>()('approve/detail_leave_office_for_app')
  detailRecruitmentForApp = this.call<ApprovalWith<RecruitmentBody>>()('approve/detail_recruitment_for_app')
  applyRecruitment = this.call<ApplicantRecord>()('approve/apply_recruitment')
  detailRecruitment = this.call<RecruitmentRestart>()('approve/detail_recruitment')
  recruitment = this.call()('approve/recruitment')
  detailWorkerForApp = this.call<ApprovalWith<WorkerBody>>()('approve/detail_worker_for_app')
  detailClaimForApp = this.call<ApprovalWith<ClaimBody>>()('approve/detail_claim_for_app')
  detailPurchaseForApp = this.call<ApprovalWith<PurchaseBody>>()('approve/detail_purchase_for_app')
  detailMaintainForApp = this.call<ApprovalWith<MaintainBody>>()('approve/detail_maintain_for_app')
  detailReimburseForApp = this.call<ApprovalWith<ReimburseBody>>()('approve/detail_reimburse_for_app')
  detailPayoutForApp = this.call<ApprovalWith<PayoutBody>>()('approve/detail_payout_for_app')
  detailReimburse = this.call()('approve/detail_reimburse')
  detailPayout = this.call()('approve/detail_payout')
  reimburse = this.call()('approve/reimburse')
  payout = this.call()('approve/payout')
  detailClaim = this.call<ClaimBody>()('approve/detail_claim')
  applyClaim = this.call<ApplicantRecord>()('approve/apply_claim')
  claim = this.call()('approve/claim')
  detailPurchase = this.call()('approve/detail_purchase')
  applyPurchase = this.call()('approve/apply_purchase')
  purchase = this.call()('approve/purchase')
  detailMaintain = this.call<MaintainBody>()('approve/detail_maintain')
  applyMaintain = this.call<MaintainOptions>()('approve/apply_maintain')
  maintain = this.call()('approve/maintain')
  applyLeaveOffice = this.call<ApplicantRecord>()('approve/apply_leave_office')
  detailLeaveOffice = this.call<LeaveRestart>()('approve/detail_leave_office')
  leaveOffice = this.call()('approve/leave_office')
  applyWorker = this.call<WorkerInfo>()('approve/apply_worker')
  detailWorker = this.call<WorkerRestart>()('approve/detail_worker')
  worker = this.call()('approve/worker')
  waitDealNum = this.call<{ wait_deal: number; wait_read: number }>()('approve/wait_deal_num')
  getFromMeTotal = this.call<ApprovalStatusOption[]>()('approve/get_from_me_total')
  getOptionList = this.call<{ type_list: ApprovalKindNode[] }>()('approve/get_option_list')
  getFromMeListForApp = this.call<Page<ApprovalRecord>>()('approve/get_from_me_list_for_app')
  getTypeListForApp = this.call<ApplicationGroup[]>()('approve/get_type_list_for_app')
  getToMeWaitDeal = this.call<Page<ApprovalRecord>>()('approve/get_to_me_wait_deal')
  getToMeTotalForApp = this.call<ApprovalStatusOption[]>()('approve/get_to_me_total_for_app')
  getToMeAlreadyDeal = this.call<Page<ApprovalRecord>>()('approve/get_to_me_already_deal')
  getAtMeTotal = this.call<ApprovalStatusOption[]>()('approve/get_at_me_total')
  getAtMeListForApp = this.call<Page<ApprovalRecord>>()('approve/get_at_me_list_for_app')
  setAllRead = this.call()('approve/set_all_read')
  fastRepairOption = this.call<QuickPhrase[]>()('v1/user/api/approve/fast_repair_option', app)
  borrow = this.call()('approve/borrow')
  linkuan = this.call()('approve/linkuan')
  detailLinkuanForApp = this.call<ApprovalWith<BorrowBody>>()('approve/detail_linkuan_for_app')
  detailBorrowForApp = this.call<ApprovalWith<BorrowBody>>()('approve/detail_borrow_for_app')
  getReceiveInfoList = this.call<Page<SavedPayee>>()('approve/get_receive_info_list')
}
