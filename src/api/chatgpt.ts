/*
 * Declares the requests behind the AI dialogs: listing and reading them, sending questions,
 * storing and rating answers, and the jobs on contracts, cases and laws. Each request field ties a
 * path to the types of its answer and parameters, so callers work with the fields and not with
 * paths. For the answer stream the class holds just an address, `answer2`, and no request.
 */
import { config } from '@/config'
import type {
  AiDialog,
  AiDialogInfo,
  AiJob,
  AiJobRequest,
  AiMessage,
  AiTools,
  ContractPartyParse,
} from './ai-record'
import { app, BaseApi, type Option, type Page, type Id, type PageQuery } from './base'
import type { CaseDetail, LawDetail, OldCaseDetail, OldLawDetail } from './datasearch-record'

export class ChatgptApi extends BaseApi {
  constructor() {
    // The name has to be handed over here: field initialisers run once `super` has returned, and
    // `answer2` puts `this.name` into its path, which gives `/v1/user/api_nologin/chatgpt/answer2`
    // after the configured URL. Another name would move that address, while the written-out paths
    // would stay.
    super('chatgpt', app)
  }

  index = this.call<
    Page<AiDialog & AiJob>,
    Partial<PageQuery> & { type?: Id; time_type?: string; search?: string }
  >()('v1/user/api/chatgpt/index')
  model = this.call()('v1/user/api/chatgpt/model')
  info = this.call<AiDialogInfo, Partial<PageQuery> & { id?: Id }>()('v1/user/api/chatgpt/info')
  add = this.call<
    AiMessage,
    { id?: Id; type?: Id; content: string; img_url?: string[]; file_url?: string[] }
  >()('v1/user/api/chatgpt/add')
  delete = this.call<unknown, { ids: number[] }>()('v1/user/api/chatgpt/delete')
  saveAnswer = this.call<
    unknown,
    { dialog_id?: Id; content: string; reasoning_content: string; question_id?: Id }
  >()('v1/user/api/chatgpt/save_answer')
  createImage = this.call<{ url: string }, { size: string; content: string; id?: Id }>()(
    'v1/user/api/chatgpt/create_image',
  )
  chatgptTool = this.call<AiTools>()('v1/user/api_nologin/chatgpt/tool')
  chatgptOption = this.call<{ file_type: Option[] }>()('v1/user/api/chatgpt/option')
  aiContract = this.call<{ chatgpt_dialog_id: number }, AiJobRequest>()('v1/user/api/chatgpt/ai_contract')
  /**
   * The first of two steps: its `task_id` is what `reviewContractcompanyBody` needs to ask for the
   * parsed parties.
   */
  reviewContractCompany = this.call<
    { task_id: number },
    { type?: string; file_url: string; file_name?: string }
  >()('v1/user/api/chatgpt/review_company')
  reviewContractcompanyBody = this.call<ContractPartyParse, { task_id: Id }>()(
    'v1/user/api/chatgpt/company_body',
  )
  /**
   * Takes the same `case_id` as the V2 request but answers a differently typed record, so
   * switching between them means adapting the reader too.
   */
  getCasesDetail = this.call<OldCaseDetail, { case_id: Id }>()('v1/user/api/chatgpt/cases_detail')
  getCasesDetailV2 = this.call<CaseDetail, { case_id: Id }>()('v1/user/api/chatgpt/cases_detail_v2')
  getLawsDetail = this.call<OldLawDetail, { law_id: Id }>()('v1/user/api/chatgpt/laws_detail')
  getLawsDetailV2 = this.call<LawDetail, { law_id: Id }>()('v1/user/api/chatgpt/laws_detail_v2')
  aiContractInfo = this.call()('v1/user/api/chatgpt/ai_contract_info')
  /** The address of the answer stream, to which callers append the question. */
  readonly answer2 = `${config.chatgptURL}/v1/user/api_nologin/${this.name}/answer2`
  aiLike = this.call<unknown, { id?: Id; is_like: number }>()('v1/user/api/chatgpt/like')
  aiDislike = this.call<unknown, { other_reason?: string; reason_id?: number[]; id?: Id; is_like: number }>()(
    'v1/user/api/chatgpt/dislike',
  )
  aiDislikeReasonType = this.call<Option[]>()('v1/user/api/chatgpt/get_reason_type')
  aiSessionTop = this.call<unknown, { id: Id }>()('v1/user/api/chatgpt/top')
  aiSessionCancelTop = this.call<unknown, { id: Id }>()('v1/user/api/chatgpt/cancel_top')
  aiSessionSetTitle = this.call<unknown, { id: Id; title: string }>()('v1/user/api/chatgpt/set_title')
  /**
   * Has the same path and body as `delete`, so a change to the endpoint has to be made in both.
   */
  aiSessionDelete = this.call<unknown, { ids: number[] }>()('v1/user/api/chatgpt/delete')
}
