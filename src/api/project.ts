/*
 * Binds the requests for cases, bids and cooperations, from the first form to the archive. Most
 * processes follow one pattern in their paths: "apply_x" loads what a form needs, plain "x" sends
 * the form, and "detail_x" reads the request back. The field names don't follow it strictly, so
 * the path and the types tell which step a field is. A path ending in "_for_app" often has a
 * sibling without the ending whose answer has a different shape, and the two can't be exchanged.
 */
import type { DynamicLogQuery, DynamicLogRecord, NewDynamic } from './activity-record'
import type {
  AcceptApproval,
  ArchiveApproval,
  ArchiveBorrowBody,
  CaseChangeBody,
  CaseEndBody,
  ContractBorrowingRecord,
  DerateApproval,
  EndStepBody,
  PostponeBody,
  RenewalApproval,
  TerminationBody,
} from './approval-case-record'
import type {
  BidBody,
  BidEndBody,
  CooperationApproval,
  CooperationChangeApproval,
  CooperationEndApproval,
  CooperationRenewalApproval,
} from './approval-project-record'
import type { ApprovalWith } from './approval-record'
import { app, BaseApi, type Option, type Page, type TreeOption, type Id, type PageQuery } from './base'
import type { BidEditInfo, BidEndInfo, BidRecord } from './bid-record'
import type {
  CaseChangeInfo,
  ChangeApplyData,
  ChangeApprovalDetail,
  ChangedCase,
  RefundFigures,
  UnwindApplyOptions,
  UnwindData,
  UnwindRestartRecord,
} from './case-changes-record'
import type {
  CaseApplyInfo,
  CaseEndInfo,
  CaseEndRestart,
  CaseRenewalInfo,
  RenewalForm,
} from './case-end-record'
import type {
  AgencyStepOption,
  CaseEditInfo,
  CaseFormOptions,
  ContractFile,
  FilledCase,
  SentCase,
} from './case-form-record'
import type {
  CaseAllotInfo,
  CaseAmountEntry,
  CaseExpenseRecord,
  CaseFinanceInfo,
  CaseInvoiceApplication,
  CaseInvoiceApplyInfo,
  CaseInvoiceRecord,
} from './case-finance-record'
import type {
  CaseBaseInfo,
  CaseChange,
  CaseDetail,
  CaseListQuery,
  CaseMemberRecord,
  CaseRecord,
  CaseRoleGroup,
  CaseRoleTab,
  EditedMember,
  TaskMemberRecord,
} from './case-record'
import type {
  LawsuitStage,
  LawsuitStageData,
  LawsuitStageForm,
  LimitationPeriod,
  TestimonyGroup,
} from './case-tabs-record'
import type {
  CooperationChange,
  CooperationChangeData,
  CooperationChangeInfo,
  CooperationData,
  CooperationEditInfo,
} from './cooperation-record'
import type { FolderContent } from './library-record'
import type {
  ProfitClashAnswer,
  ProfitClashCheckRequest,
  ProjectClashCheckRequest,
  RepeatCaseRow,
} from './profit-clash-record'

export class ProjectApi extends BaseApi {
  constructor() {
    super('project')
  }

  /**
   * With no types given, the defaults of call apply, so nothing about the parameters or the answer
   * is recorded here. The same holds for the other bare calls below.
   */
  checkChange = this.call()('project/check_change')
  /**
   * Takes the whole form, not just a name, to look for cases like it. The id is optional because a
   * new case has none yet.
   */
  getRepeatCaseList = this.call<RepeatCaseRow[], SentCase & { id?: Id }>()('project/get_repeat_case_list')
  editChangeInfo = this.call<RefundFigures, ChangedCase & { id: Id }>()('project/edit_change_info')
  getStarSubTotal = this.call()('project/get_star_sub_total_for_app')
  /**
   * is_star is a number, so a boolean has to be converted before the call.
   */
  setStar = this.call<unknown, { id: Id; is_star: number }>()('project/set_star')
  setRemindIgnore = this.call()('project/set_remind_ignore')
  getRemindList = this.call()('project/get_remind_list')
  getRemindTotal = this.call()('project/get_remind_total')
  getPassAgencyStepList = this.call<Option[], { id: Id }>()('project/get_pass_agency_step_list')
  getApplyArchiveInfo = this.call<CaseApplyInfo, { id: Id }>()('project/apply_archive')
  getSubTotal = this.call()('project/get_sub_total_for_app')
  /**
   * Takes the same CaseListQuery as getList, so the tabs can be asked for with the filters of the
   * list they stand above.
   */
  getRoleTab = this.call<CaseRoleTab[], CaseListQuery>()('project/get_role_tab')
  /**
   * role_list is a single number in spite of its name, and only this list accepts it. The paging
   * fields may be left out.
   */
  getList = this.call<Page<CaseRecord>, Partial<PageQuery> & CaseListQuery & { role_list?: number }>()(
    'project/get_list_for_app',
  )
  getStarList = this.call()('project/get_star_list_for_app')
  /**
   * Typed counterpart of getStarList, on the path without "_for_app". Its rows are the same
   * CaseRecord that getList gives.
   */
  getPcStarList = this.call<Page<CaseRecord>, Partial<PageQuery> & CaseListQuery>()('project/get_star_list')
  getDetailRenewal = this.call<RenewalApproval, { id: Id }>()('project/detail_renewal')
  /**
   * Sends the form, while getApplyRenewalInfo loads what the form needs. Compare applyEnd, where
   * the same prefix stands for loading.
   */
  applyRenewal = this.call<unknown, RenewalForm>()('project/renewal')
  getApplyRenewalInfo = this.call<CaseRenewalInfo, { id: Id }>()('project/apply_renewal')
  getApproveArchiveInfo = this.call<ArchiveApproval, { id: Id }>()('project/detail_archive')
  /**
   * attachments is one number here, a string in endStepForApp and an array of objects in end, so
   * code that collects the files can't be shared between the three without converting.
   */
  applyArchive = this.call<unknown, { attachments?: number; remark?: string; id: Id }>()('project/archive')
  getDetail = this.call<CaseDetail, { id: Id }>()('project/detail_for_app')
  getDetailBorrowContract = this.call<ContractBorrowingRecord, { id: Id }>()('project/detail_borrow_contract')
  inputContractBorrow = this.call<unknown, { id: Id }>()('project/input_contract_borrow')
  getMemberList = this.call<{ rows: CaseRoleGroup[] }, { id: Id }>()('project/get_member_list_for_app')
  getDynamicLogList = this.call<Page<DynamicLogRecord>, DynamicLogQuery>()(
    'project/get_dynamic_log_list_for_app',
  )
  addDynamic = this.call<unknown, NewDynamic>()('project/add_dynamic')
  getAgencyStepList = this.call<Page<LawsuitStage>, Partial<PageQuery> & { id: Id }>()(
    'project/get_agency_step_list_for_app',
  )
  /**
   * only_dir and is_file accept nothing but 1. To switch one off, leave it out: 0 or false doesn't
   * compile.
   */
  getDocList = this.call<
    FolderContent,
    Partial<PageQuery> & {
      id: Id
      pid?: number
      search?: string
      order_field?: string
      order_sort?: string
      only_dir?: 1
      is_file?: 1
    }
  >()('project/get_doc_list_for_app')
  getTestimonyList = this.call<TestimonyGroup[], { id: Id; type?: number }>()(
    'project/get_testimony_list_for_app',
  )
  getFinanceInfo = this.call<CaseFinanceInfo, { id: Id }>()('project/get_finance_info')
  getProtectlist = this.call<Page<LimitationPeriod>, Partial<PageQuery> & { id: Id }>()(
    'project/get_protect_list_for_app',
  )
  getGroupTaskList = this.call()('project/get_group_task_list_for_app')
  setTaskStatus = this.call()('project/set_task_status')
  setAllTaskStatus = this.call()('project/set_all_task_status')
  delTask = this.call()('project/del_task')
  detailAccept = this.call<AcceptApproval, { id: Id }>()('project/detail_accept')
  getSameClientCaseList = this.call<
    Page<CaseRecord & { contractor: string }>,
    Partial<PageQuery> & { project_id?: Id; client_ids?: number[] }
  >()('project/get_same_client_case_list')
  detailPostpone = this.call<ApprovalWith<PostponeBody>, { id: Id }>()('project/detail_postpone_for_app')
  /**
   * Gives the change wrapped as an approval. detailChange reads a change too, but answers with
   * ChangeApprovalDetail.
   */
  detailChangeForApp = this.call<ApprovalWith<CaseChangeBody>, { id: Id }>()('project/detail_change_for_app')
  detailUnwindRefundRevoke = this.call<ApprovalWith<TerminationBody>, { id: Id }>()(
    'project/detail_unwind_refund_revoke_for_app',
  )
  /**
   * Answers with the record from which a termination is started again, not with the approval that
   * detailUnwindRefundRevoke gives for display.
   */
  detailUnwindRefundRevokeForPC = this.call<UnwindRestartRecord, { id: Id }>()(
    'project/detail_unwind_refund_revoke',
  )
  detailEndForApp = this.call<ApprovalWith<CaseEndBody>, { id: Id }>()('project/detail_end_for_app')
  detailEndStep = this.call<ApprovalWith<EndStepBody>, { id: Id }>()('project/detail_end_step_for_app')
  getEditBidInfo = this.call<BidEditInfo, { id: Id }>()('project/edit_bid_info')
  detailBid = this.call<ApprovalWith<BidBody>, { id: Id }>()('project/detail_bid_for_app')
  detailBidEnd = this.call<ApprovalWith<BidEndBody>, { id: Id }>()('project/detail_bid_end_for_app')
  /**
   * Loads the values for ending a bid from "detail_bid_end", an exception to the "apply_" pattern.
   * Only the ending "_for_app" separates its path from that of detailBidEnd.
   */
  getApplyBidEnd = this.call<BidEndInfo, { id: Id }>()('project/detail_bid_end')
  bidEnd = this.call<unknown, { revoke_reason: string; remark: string; id: Id }>()('project/bid_end')
  detailConsociation = this.call<CooperationApproval, { id: Id }>()('project/detail_consociation_for_app')
  detailChangeConsociationApp = this.call<CooperationChangeApproval, { id: Id }>()(
    'project/detail_change_consociation_for_app',
  )
  /**
   * The change lies one level down, in change_data, unlike in the approval of
   * detailChangeConsociationApp.
   */
  detailChangeConsociation = this.call<{ change_data: CooperationChange }, { id: Id }>()(
    'project/detail_change_consociation',
  )
  detailConsociationEnd = this.call<CooperationEndApproval, { id: Id }>()(
    'project/detail_consociation_end_for_app',
  )
  consociationEnd = this.call<unknown, { id: Id; revoke_reason: string; remark?: string }>()(
    'project/consociation_end',
  )
  consociationRenewal = this.call<
    unknown,
    { id: Id; end_time: string; remark?: string; new_contract: ContractFile[] }
  >()('project/consociation_renewal')
  editConsociation = this.call<unknown, CooperationData>()('project/edit_consociation')
  getEditConsociationInfo = this.call<CooperationEditInfo, { id?: Id }>()('project/edit_consociation_info')
  addConsociation = this.call()('project/add_consociation')
  changeConsociation = this.call<unknown, CooperationChangeData>()('project/change_consociation')
  /**
   * Takes exactly what changeConsociation takes, so a draft can be worked out here and then sent
   * without being rebuilt.
   */
  getConsociationChangeInfo = this.call<CooperationChangeInfo, CooperationChangeData>()(
    'project/get_consociation_change_info',
  )
  getApplyConsociationChangeInfo = this.call<
    Pick<CooperationEditInfo, 'contract_info' | 'amount'>,
    { id: Id }
  >()('project/apply_consociation_change')
  detailConsociationRenewal = this.call<CooperationRenewalApproval, { id: Id }>()(
    'project/detail_consociation_renewal_for_app',
  )
  detailArchiveBorrow = this.call<ApprovalWith<ArchiveBorrowBody>, { id: Id }>()(
    'project/detail_archive_borrow_for_app',
  )
  archiveBorrowForApp = this.call<
    unknown,
    { id: Id; type: number | null | string; remark: string; day: string | number }
  >()('project/archive_borrow_for_app')
  operateArchiveBorrow = this.call<unknown, { operate: string; id: Id }>()('project/operate_archive_borrow')
  /**
   * Answers with a plain array from "edit_member_info". getEditMemberInfoNew uses the "_for_app"
   * path and wraps its members in list.
   */
  getTaskMemberInfo = this.call<TaskMemberRecord[], { id?: Id }>()('project/edit_member_info')
  allotTask = this.call()('project/allot_task')
  delProject = this.call<unknown, { id: Id }>()('project/del_for_app')
  /**
   * Loads what the form for ending a step needs and changes nothing by its types; endStepForApp is
   * the one that sends.
   */
  applyEndStep = this.call<CaseApplyInfo, { id: Id }>()('project/apply_end_step_for_app')
  endStepForApp = this.call<unknown, { id: Id; remark?: string; attachments: string; category_id: Id }>()(
    'project/end_step_for_app',
  )
  getEditAgencyStepInfo = this.call<LawsuitStageForm, { id: Id }>()('project/edit_agency_step_info_for_app')
  getAgencyStepOption = this.call<
    { lawsuit_position_list: Option[]; court_member_type_list: Option[] },
    { id: Id }
  >()('project/get_agency_step_option')
  /**
   * Shares LawsuitStageData with newStartAgencyStep, so one form can serve both and only the
   * chosen call decides between editing and starting.
   */
  editAgencyStep = this.call<unknown, LawsuitStageData>()('project/edit_agency_step_for_app')
  getEditMemberInfoNew = this.call<{ list: EditedMember[] }, { id: Id }>()('project/edit_member_info_for_app')
  /**
   * The finished call is passed through shared, as no other field here is. It takes no parameters,
   * so one request is the same as the next, which isn't true of the calls that depend on a case.
   */
  getMemberOption = this.shared(
    this.call<{ project_role_list: Option[]; mandate_list: Option[] }>()('project/get_member_option'),
  )
  /**
   * One entry stands for one person with all roles: member 12 with roles 3 and 5 is a single entry
   * with project_role_ids [3, 5] and one mandate, not two entries.
   */
  editMemberForApp = this.call<
    unknown,
    { id: Id; admin_list: { admin_id: number; project_role_ids: number[]; mandate: number }[] }
  >()('project/edit_member_for_app')
  startAgencyStep = this.call()('project/start_agency_step_for_app')
  newStartAgencyStep = this.call<unknown, LawsuitStageData>()('project/start_agency_step')
  getSelectConfig = this.call<Record<string, Option[]>, { keys: string[] }>()('project/select_config')
  addBid = this.call<unknown, Partial<BidRecord>>()('project/add_bid')
  /**
   * Every field of the bid is optional, its id too if it has one, so the compiler doesn't point
   * out what is left out. addBid has the same type.
   */
  editBid = this.call<unknown, Partial<BidRecord>>()('project/edit_bid')
  getOptionList = this.call<CaseFormOptions, { is_from_order: number }>()('project/get_option_list')
  /**
   * Answers with a root that has only children, so the categories are read from there.
   * getCategoryOption gives an array directly, for one pid at a time.
   */
  getAllCategoryOption = this.call<Pick<TreeOption, 'children'>>()('project/get_all_category_option')
  getCategoryOption = this.call<TreeOption[], { pid?: number | null }>()('project/get_category_option')
  /**
   * The steps depend on the category, so they have to be asked for again when it changes.
   * category_id may be null but must be present.
   */
  getOptionListByCategory = this.call<
    { agency_step_list: AgencyStepOption[] },
    { category_id: number | null }
  >()('project/get_option_list_by_category')
  /**
   * For bids and cooperations; project_type is "bid" in either case. client_ids may contain null
   * or undefined for parties not chosen yet.
   */
  profitClashCheck = this.call<ProfitClashAnswer, ProjectClashCheckRequest>()('project/profit_clash_check')
  /**
   * Asks about one party at a time. To check opposite party 42, send opposite_client_ids [42] with
   * the data of the case. return_type decides which half of the answer is filled: "tips" or
   * "detail".
   */
  profitClashCheckNew = this.call<ProfitClashAnswer, ProfitClashCheckRequest>()(
    'project/profit_clash_check_new',
  )
  add = this.call<unknown, SentCase>()('project/add')
  /**
   * The compiler accepts a call without id, since the type leaves it optional, so the caller has
   * to see to it that a stored case is named.
   */
  edit = this.call<unknown, SentCase & { id?: Id }>()('project/edit')
  /**
   * Serves a case form as well as a change, and answers with the address of the preview, not with
   * its content.
   */
  previewContract = this.call<{ url: string }, SentCase | ChangeApplyData>()('project/preview_contract')
  getEditInfo = this.call<CaseEditInfo, { id: Id; type?: number }>()('project/edit_info')
  /**
   * The answer comes without _projectId, which is part of ChangeApplyData. Whoever passes it on as
   * that type adds the field.
   */
  getApplyChange = this.call<Omit<ChangeApplyData, '_projectId'>, { id: Id }>()('project/apply_change')
  detailChange = this.call<ChangeApprovalDetail, { id: Id }>()('project/detail_change')
  detailEnd = this.call<CaseEndRestart, { id: Id }>()('project/detail_end')
  detailDerate = this.call<DerateApproval, { id: Id }>()('project/detail_derate')
  applyDerate = this.call()('project/derate')
  /**
   * Works from the changed case as a whole, so the answer is outdated as soon as the form changes.
   * applyChange then sends the same data, with id required.
   */
  getChangeInfo = this.call<CaseChangeInfo, ChangedCase & { id?: Id }>()('project/get_change_info')
  /**
   * Loads the data for the closing form, although applyChange and applyArchive send theirs. The
   * sending counterpart is end.
   */
  applyEnd = this.call<CaseEndInfo, { id: Id }>()('project/apply_end')
  applyChange = this.call<unknown, ChangedCase & { id: Id; extra_paper_copies?: number | null }>()(
    'project/change',
  )
  end = this.call<
    unknown,
    {
      /**
       * Each file carries its category, a date and its url; an id from an upload isn't enough.
       */
      attachments: { category_id: number; date: string; url: string }[]
      finish_digest: string
      end_exp: string
      plan_reduce_amount?: string | number
      remark?: string
      id: Id
    }
  >()('project/end')
  getApplyUnwindRefundRevoke = this.call<UnwindApplyOptions, { id: Id }>()(
    'project/apply_unwind_refund_revoke',
  )
  unwindRefundRevoke = this.call<unknown, UnwindData>()('project/unwind_refund_revoke')
  addMemberForApp = this.call()('project/add_member_for_app')
  /**
   * Passes app with the path, because the constructor hands none to the base and this path is
   * written out from the version on. The other paths here start with "project/" and go without it.
   */
  getUnwindingApprove = this.call<{ id: number }, { id?: Id }>()(
    'v1/user/app/project/get_unwinding_approve',
    app,
  )
  cancelCase = this.call<unknown, { id: Id }>()('project/cancel_case')
  caseMember = this.call<CaseMemberRecord[], { id?: Id }>()('project/case_member')
  renewalGiveupForApp = this.call<unknown, { id: Id }>()('project/renewal_giveup_for_app')
  getApproveBaseInfo = this.call<CaseBaseInfo, { id: Id }>()('project/get_approve_base_info')
  /**
   * Gets the name from the form before the case is stored, which is why it takes the case data and
   * contract_info instead of an id.
   */
  getCaseName = this.call<{ name: string }, SentCase & Pick<FilledCase, 'contract_info'>>()(
    'project/get_name',
  )
  getAllotInfoRequest = this.call<CaseAllotInfo, { id: Id }>()('project/get_allot_info')
  getReimburseListRequest = this.call<CaseExpenseRecord[], { id: Id }>()('project/get_reimburse_list')
  getInvoiceListRequest = this.call<CaseInvoiceRecord[], { id: Id }>()('project/get_invoice_list')
  /**
   * Has the same types as getReceiptAmountDetailRequest, so a call to the wrong one compiles. Only
   * the path tells the two lists apart.
   */
  getAmountDetailRequest = this.call<{ list: CaseAmountEntry[] }, { id: Id; amount_type: string }>()(
    'project/get_amount_detail',
  )
  getReceiptAmountDetailRequest = this.call<{ list: CaseAmountEntry[] }, { id: Id; amount_type: string }>()(
    'project/get_receipt_amount_detail',
  )
  /**
   * Loads the data for an invoice application from "apply_invoice"; applyInvoiceRequest sends it
   * to "invoice".
   */
  getApplyInvoiceInfoRequest = this.call<CaseInvoiceApplyInfo, { id: Id }>()('project/apply_invoice')
  applyInvoiceRequest = this.call<unknown, CaseInvoiceApplication>()('project/invoice')
  /**
   * Reads one log per call: the changes of the base data and those of the clients have to be asked
   * for separately.
   */
  getChangeLog = this.call<CaseChange[], { id: Id; type: 'base' | 'client' }>()('project/get_change_log')
}
