/*
 * Declares the calls by which approvals are started, loaded and listed. Each field is made by
 * `call`: its first parentheses carry only the types of the answer and the parameters, the second
 * the path. Those types exist at compile time only, so a field that the server renames is not
 * noticed here. For many kinds an `apply` call supplies what a new form shows, a `detail` call
 * loads an approval, and the call named after the kind submits it.
 */
import type {
  ApplicantRecord,
  MaintainOptions,
  MoneyClaim,
  MoneyRequest,
  PurchaseForm,
  SavedPayee,
} from './application-record'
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
import { app, BaseApi, type Page, type Id, type PageQuery } from './base'
import type {
  LeaveForm,
  LeaveRestart,
  RecruitmentRestart,
  WorkerInfo,
  WorkerRestart,
} from './personnel-record'

/** What narrows a list of approvals. */
export interface ApprovalQuery extends Partial<PageQuery> {
  type?: string
  search?: string
  status?: number
  read_status?: number
  /** 1 for the unread ones only. */
  is_read?: number
}

/** What an opinion is about, for which there are phrases. */
export interface PhraseQuery {
  operate_type?: number
  approve_type?: string
}

export class ApproveApi extends BaseApi {
  constructor() {
    // Has to run before anything else: the fields below are initialised only once `super` has
    // returned, and each of them uses `this.call` from `BaseApi`.
    super('approve')
  }

  /**
   * The leave fields are under `body` in this answer. `detailLeaveOffice` takes the same parameter
   * but answers with a `LeaveRestart`, so the two results can't stand in for each other.
   */
  detailLeaveOfficeForApp = this.call<ApprovalWith<LeaveBody>, { id: Id }>()(
    'approve/detail_leave_office_for_app',
  )
  detailRecruitmentForApp = this.call<ApprovalWith<RecruitmentBody>, { id: Id }>()(
    'approve/detail_recruitment_for_app',
  )
  applyRecruitment = this.call<ApplicantRecord>()('approve/apply_recruitment')
  detailRecruitment = this.call<RecruitmentRestart, { id: Id }>()('approve/detail_recruitment')
  /**
   * The answer is `unknown`, so a caller has to narrow it before reading anything from it.
   */
  recruitment = this.call<
    unknown,
    {
      depart_duty_id?: Id
      /**
       * The key is required but may hold null: leaving it out does not compile, while passing null
       * does.
       */
      recruit_organization_id: number | null
      recruit_requirement: string
      recruit_num: string | number
      start_time: string
      remark: string
    }
  >()('approve/recruitment')
  detailWorkerForApp = this.call<ApprovalWith<WorkerBody>, { id: Id }>()('approve/detail_worker_for_app')
  detailClaimForApp = this.call<ApprovalWith<ClaimBody>, { id: Id }>()('approve/detail_claim_for_app')
  detailPurchaseForApp = this.call<ApprovalWith<PurchaseBody>, { id: Id }>()(
    'approve/detail_purchase_for_app',
  )
  detailMaintainForApp = this.call<ApprovalWith<MaintainBody>, { id: Id }>()(
    'approve/detail_maintain_for_app',
  )
  detailReimburseForApp = this.call<ApprovalWith<ReimburseBody>, { id: Id }>()(
    'approve/detail_reimburse_for_app',
  )
  detailPayoutForApp = this.call<ApprovalWith<PayoutBody>, { id: Id }>()('approve/detail_payout_for_app')
  detailReimburse = this.call()('approve/detail_reimburse')
  detailPayout = this.call()('approve/detail_payout')
  /**
   * Takes the same `MoneyClaim` as `payout`. With `son_type` 1 the lines belong in `info`, with 2
   * in `fee_info`; both lists are optional in the type, so the compiler does not notice when the
   * wrong one is filled.
   */
  reimburse = this.call<unknown, MoneyClaim>()('approve/reimburse')
  payout = this.call<unknown, MoneyClaim>()('approve/payout')
  /**
   * Answers with the bare `ClaimBody`, where `detailClaimForApp` wraps the same type: the lines
   * are at `fee_info` here and at `body.fee_info` there.
   */
  detailClaim = this.call<ClaimBody, { id: Id }>()('approve/detail_claim')
  applyClaim = this.call<ApplicantRecord>()('approve/apply_claim')
  claim = this.call<
    unknown,
    {
      depart_duty_id?: Id
      fee_info: { consumable_id: number | null; num: string | number }[]
      remark: string
    }
  >()('approve/claim')
  detailPurchase = this.call()('approve/detail_purchase')
  applyPurchase = this.call()('approve/apply_purchase')
  /**
   * An entry of `attachments` may be `undefined`, so the array can be longer than the number of
   * ids in it.
   */
  purchase = this.call<unknown, PurchaseForm & { attachments: (number | undefined)[] }>()('approve/purchase')
  detailMaintain = this.call<MaintainBody, { id: Id }>()('approve/detail_maintain')
  applyMaintain = this.call<MaintainOptions>()('approve/apply_maintain')
  maintain = this.call<
    unknown,
    { depart_duty_id?: Id; son_type: number; property_info_id: number | null; remark: string }
  >()('approve/maintain')
  applyLeaveOffice = this.call<ApplicantRecord>()('approve/apply_leave_office')
  detailLeaveOffice = this.call<LeaveRestart, { id: Id }>()('approve/detail_leave_office')
  leaveOffice = this.call<
    unknown,
    LeaveForm & { depart_duty_id?: Id; attachments?: (number | undefined)[] }
  >()('approve/leave_office')
  applyWorker = this.call<WorkerInfo>()('approve/apply_worker')
  detailWorker = this.call<WorkerRestart, { id: Id }>()('approve/detail_worker')
  worker = this.call<
    unknown,
    { depart_duty_id?: Id; transfer_review: string; remark: string; start_time: string }
  >()('approve/worker')
  waitDealNum = this.call<{ wait_deal: number; wait_read: number }>()('approve/wait_deal_num')
  /**
   * Options can nest through `children`, so finding one by its id takes a walk down the tree, and
   * `total` may be missing on any of them.
   */
  getFromMeTotal = this.call<ApprovalStatusOption[]>()('approve/get_from_me_total')
  getOptionList = this.call<{ type_list: ApprovalKindNode[] }>()('approve/get_option_list')
  /**
   * Shares `ApprovalQuery` with the other lists of approvals. All its fields are optional, so the
   * compiler accepts a filter such as `is_read` here too, though that field of a record is about
   * copies.
   */
  getFromMeListForApp = this.call<Page<ApprovalRecord>, ApprovalQuery>()('approve/get_from_me_list_for_app')
  getTypeListForApp = this.call<ApplicationGroup[]>()('approve/get_type_list_for_app')
  getToMeWaitDeal = this.call<Page<ApprovalRecord>, ApprovalQuery>()('approve/get_to_me_wait_deal')
  getToMeTotalForApp = this.call<ApprovalStatusOption[]>()('approve/get_to_me_total_for_app')
  getToMeAlreadyDeal = this.call<Page<ApprovalRecord>, ApprovalQuery>()('approve/get_to_me_already_deal')
  getAtMeTotal = this.call<ApprovalStatusOption[]>()('approve/get_at_me_total')
  getAtMeListForApp = this.call<Page<ApprovalRecord>, ApprovalQuery>()('approve/get_at_me_list_for_app')
  setAllRead = this.call()('approve/set_all_read')
  /**
   * Differs from its neighbours, which pass a path alone: this one gives a longer path and `app`
   * as a second argument.
   */
  fastRepairOption = this.call<QuickPhrase[], PhraseQuery>()('v1/user/api/approve/fast_repair_option', app)
  /**
   * Has the same types as `linkuan`, so only the path tells them apart and the compiler won't
   * catch a mix-up.
   */
  borrow = this.call<unknown, MoneyRequest>()('approve/borrow')
  linkuan = this.call<unknown, MoneyRequest>()('approve/linkuan')
  /**
   * What was sent as `fee_info.abstract` in a `MoneyRequest` is typed as `body.abstract` here,
   * beside `fee_info`, so filling a form from this answer means moving it back.
   */
  detailLinkuanForApp = this.call<ApprovalWith<BorrowBody>, { id: Id }>()('approve/detail_linkuan_for_app')
  detailBorrowForApp = this.call<ApprovalWith<BorrowBody>, { id: Id }>()('approve/detail_borrow_for_app')
  getReceiveInfoList = this.call<Page<SavedPayee>, Partial<PageQuery>>()('approve/get_receive_info_list')
}
